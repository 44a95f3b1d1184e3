/*
 * Builds object trees and reads descriptions from XML. FromXml and SceneFromXml let a Reader
 * create the objects with their components in a first round and set the component fields in a
 * second; ReadDescription unfolds the pieces and hands the fields to a visitor. A piece is an XML
 * document of its own, fetched through g_pieceSource, whose attributes fill the places in braces.
 * Errors travel up as FieldError, gaining the field's name in Naming, then file, line and element
 * in Document::At. The sources are shared by all calls and have to be set beforehand.
 */
#include "engine/scene/Template.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <fmt/format.h>
#include <memory>
#include <pugixml.hpp>

namespace engine
{

namespace
{

Template::AssetSource g_assetSource;
Template::TemplateSource g_templateSource;
Template::PieceSource g_pieceSource;

constexpr int32_t DeepestPiece = 8; // pieces inside pieces
constexpr int32_t DeepestElement = 1000;

template <class T>
T Value(std::string_view text)
{
    T value{};
    FieldCodec<T>::Read({text}, value);
    return value;
}

int32_t LayerOf(std::string_view text)
{
    const int32_t layer = Layer::ByName(text);
    if (layer < 0)
    {
        detail::ThrowBadValue(text, "layer");
    }
    return layer;
}

/// An error in the call gets the field's name.
template <class F>
void Naming(std::string_view field, F call)
{
    try
    {
        call();
    }
    catch (const FieldError& error)
    {
        throw FieldError(fmt::format("{}: {}", field, error.what()));
    }
}

/// Finds an element that lies deeper than templates can be built and destroyed.
struct DepthCheck : pugi::xml_tree_walker
{
    bool for_each(pugi::xml_node& element) override
    {
        // The document element has depth 0, so 1000 passes and 1001 ends the walk. An empty node
        // means that nothing was found; returning false makes traverse() fail, which the
        // constructor of Document tests.
        tooDeep = depth() > DeepestElement ? element : pugi::xml_node();
        return !tooDeep;
    }
    pugi::xml_node tooDeep;
};

/// A parsed file; its errors name the line.
struct Document
{
    Document(std::string text, std::string file) : xml(std::move(text)), fileName(std::move(file))
    {
        // load_buffer parses a copy, so xml stays as it came and Fail can count its lines.
        const pugi::xml_parse_result result = nodes.load_buffer(xml.data(), xml.size());
        if (!result)
        {
            Fail(result.offset, result.description());
        }
        if (DepthCheck check; !nodes.traverse(check))
        {
            Fail(check.tooDeep.offset_debug(), fmt::format("more than {} elements inside each other", DeepestElement));
        }
    }

    pugi::xml_node Top(std::string_view name) const
    {
        const pugi::xml_node element = nodes.document_element();
        if (element.name() != name)
        {
            Fail(element.offset_debug(), fmt::format("<{}> expected", name));
        }
        return element;
    }

    [[noreturn]] void Fail(ptrdiff_t offset, std::string_view what) const
    {
        const auto end = xml.begin() + std::clamp<ptrdiff_t>(offset, 0, static_cast<ptrdiff_t>(xml.size()));
        throw FieldError(fmt::format("{}:{}: {}", fileName, 1 + std::count(xml.begin(), end, '\n'), what));
    }

    // The line reported is that of the element, even when the error lies in one of its attributes.
    template <class F>
    void At(const pugi::xml_node& element, F function) const
    {
        try
        {
            function();
        }
        catch (const FieldError& error)
        {
            Fail(element.offset_debug(), fmt::format("<{}> {}", element.name(), error.what()));
        }
        catch (const pugi::xpath_exception& error)
        {
            Fail(element.offset_debug(), fmt::format("<{}> {}", element.name(), error.what()));
        }
    }

    const std::string xml;
    const std::string fileName;
    pugi::xml_document nodes;
};

/// What stands in braces and asks for an attribute of the piece is worked out, in all attributes below an element.
void FillIn(const pugi::xml_node& piece, pugi::xml_node element)
{
    for (pugi::xml_attribute attribute : element.attributes())
    {
        const std::string_view text = attribute.value();
        std::string filled;
        size_t done = 0;
        // Braces without @ stay as they are. With x="3" on the piece, "{@x + 1}, 0" has its place
        // from 0 to 7: the query gives "4", done becomes 8, and ", 0" is added after the loop.
        for (size_t begin = text.find('{'); begin != std::string_view::npos; begin = text.find('{', begin + 1))
        {
            const size_t end = std::min(text.find('}', begin), text.size());
            const std::string place(text.substr(begin + 1, end - begin - 1));
            if (place.find('@') != std::string::npos)
            {
                filled.append(text.substr(done, begin - done));
                filled += pugi::xpath_query(place.c_str()).evaluate_string(piece);
                done = end + 1;
            }
        }
        if (done > 0)
        {
            // The view still points into the old value, so the rest is appended before set_value
            // replaces it.
            attribute.set_value(filled.append(text.substr(done)).c_str());
        }
    }
    for (const pugi::xml_node& child : element.children())
    {
        FillIn(piece, child);
    }
}

bool IsPiece(std::string_view element)
{
    return element.find(':') != std::string_view::npos;
}

/// The piece that an element stands for, its places filled in; attributes that it doesn't list go to `others`.
std::unique_ptr<Document> OpenPiece(const Document& document, const pugi::xml_node& element,
                                    std::vector<pugi::xml_attribute>& others)
{
    // The element must have passed IsPiece, or there is no colon to replace. An element ui:Button
    // asks the source for ui/Button.
    std::string name = element.name();
    name[name.find(':')] = '/';
    const std::optional<std::string> xml = g_pieceSource ? g_pieceSource(name) : std::nullopt;
    if (!xml)
    {
        document.Fail(element.offset_debug(), fmt::format("there is no piece <{}>", element.name()));
    }
    auto opened = std::make_unique<Document>(*xml, name);
    pugi::xml_node piece = opened->Top("Piece");
    for (const pugi::xml_attribute& attribute : element.attributes())
    {
        // The caller's values replace the piece's defaults before its places are filled. set_value
        // fails on an attribute that the piece doesn't list.
        if (!piece.attribute(attribute.name()).set_value(attribute.value()))
        {
            others.push_back(attribute);
        }
    }
    for (const pugi::xml_node& child : piece.children())
    {
        opened->At(piece, [&] { FillIn(piece, child); });
    }
    return opened;
}

/// In a description a piece gives way to what it holds.
void UnfoldPieces(const Document& document, pugi::xml_node element, int32_t depth = 0)
{
    for (pugi::xml_node child = element.first_child(), next; child; child = next)
    {
        // Fetched first because child is removed below. The copies go in front of child, so this
        // loop doesn't visit them; the inner UnfoldPieces has been through them in their own
        // document, where errors name the right file.
        next = child.next_sibling();
        if (!IsPiece(child.name()))
        {
            UnfoldPieces(document, child, depth);
            continue;
        }
        std::vector<pugi::xml_attribute> others;
        const std::unique_ptr<Document> piece = OpenPiece(document, child, others);
        // No object is here to take further attributes, so they are errors. Depth counts only
        // pieces: eight may lie inside each other and the ninth fails, which also stops a piece
        // that contains itself.
        if (!others.empty() || depth == DeepestPiece)
        {
            document.Fail(child.offset_debug(),
                          fmt::format("<{}> {}", child.name(),
                                      others.empty() ? "is too deep inside others" : "has no such attribute"));
        }
        UnfoldPieces(*piece, piece->nodes.document_element(), depth + 1);
        for (const pugi::xml_node& content : piece->nodes.document_element().children())
        {
            element.insert_copy_before(content, child);
        }
        element.remove_child(child);
    }
}

/// Builds one tree in two rounds: objects with their components first, then the fields.
class Reader
{
public:
    // All objects and components exist before the first component field is read, so a field can
    // refer to something further down the file. Documents and components collect in the members
    // and are not cleared, so a Reader serves one call.
    SceneObject* Read(const std::string& xml, const std::string& fileName, std::string_view topElement)
    {
        const Document& document = Open(xml, fileName);
        const bool isPiece = topElement == "Object" && IsPiece(document.nodes.document_element().name());
        const pugi::xml_node element = isPiece ? document.nodes.document_element() : document.Top(topElement);
        SceneObject* top = World::The().CreateTemplate({});
        try
        {
            const Scope scope{document, *top};
            isPiece ? ReadPiece(scope, element, *top) : ReadObject(scope, element, *top);
            for (const NamedComponent& named : m_components)
            {
                ReadFields(named);
            }
        }
        catch (...)
        {
            // The caller gets only the exception, so the half-built tree has to be removed here.
            top->DestroyAtOnce();
            throw;
        }
        return top;
    }

private:
    /// Where an element stands, and the object from which its references begin.
    struct Scope
    {
        const Document& document;
        SceneObject& top;
    };
    struct NamedComponent
    {
        Scope scope;
        // A handle into one of m_documents, which therefore keeps its files until the second round
        // is over.
        pugi::xml_node element;
        Component* component;
    };

    const Document& Open(std::string xml, std::string fileName)
    {
        // The vector holds pointers, so a Document keeps its address when further pieces are
        // opened, and scopes can refer to it.
        return *m_documents.emplace_back(std::make_unique<Document>(std::move(xml), std::move(fileName)));
    }

    void ReadObject(const Scope& scope, const pugi::xml_node& element, SceneObject& object)
    {
        // Attributes come before content because children take over the layer that the object has
        // by then.
        for (const pugi::xml_attribute& attribute : element.attributes())
        {
            ReadObjectField(scope, element, attribute, object);
        }
        ReadContent(scope, element, object);
    }

    static void ReadObjectField(const Scope& scope, const pugi::xml_node& element, const pugi::xml_attribute& attribute,
                                SceneObject& object)
    {
        scope.document.At(
            element,
            [&] { Naming(attribute.name(), [&] { SetObjectField(object, attribute.name(), attribute.value()); }); });
    }

    void ReadContent(const Scope& scope, const pugi::xml_node& element, SceneObject& object)
    {
        for (const pugi::xml_node& child : element.children())
        {
            const std::string_view name = child.name();
            const bool isPiece = IsPiece(name);
            if (isPiece || name == "Object")
            {
                SceneObject* below = SceneObject::Create({}, &object);
                // Only a starting value: under an object on layer 5 a child is on 5 too, unless
                // its own attribute says otherwise.
                below->SetLayer(object.GetLayer());
                isPiece ? ReadPiece(scope, child, *below) : ReadObject(scope, child, *below);
                continue;
            }
            const ComponentType* type = ComponentType::Find(name);
            // Text has an empty name and gets its own message. A type without create can't be
            // built, so it is refused like an unknown one.
            if (child.type() != pugi::node_element || !type || !type->create)
            {
                scope.document.Fail(child.offset_debug(), name.empty()
                                                              ? "text where none belongs"
                                                              : fmt::format("there is no component <{}>", name));
            }
            m_components.push_back({scope, child, object.Add(name)});
        }
    }

    /// The piece's own attributes fill its places, the others go to its object.
    void ReadPiece(const Scope& scope, const pugi::xml_node& element, SceneObject& object)
    {
        if (m_pieceDepth == DeepestPiece)
        {
            scope.document.Fail(element.offset_debug(),
                                fmt::format("there is no piece <{}> so deep inside others", element.name()));
        }
        std::vector<pugi::xml_attribute> others;
        const Document& document = *m_documents.emplace_back(OpenPiece(scope.document, element, others));
        const pugi::xml_node content = document.nodes.document_element().child("Object");

        // A throw skips the decrement, which doesn't matter because it ends the whole Read. The
        // calling element's content is read after the decrement, so pieces in it count from the
        // caller's depth.
        ++m_pieceDepth;
        // References inside the piece begin at its own object, those in the calling element still
        // at the caller's top.
        ReadObject({document, object}, content, object);
        --m_pieceDepth;
        // Coming after the piece's own Object, these override its values, such as the name.
        // Children that the piece has already built keep the layer they took over; those that
        // ReadContent adds below take the new one.
        for (const pugi::xml_attribute& attribute : others)
        {
            ReadObjectField(scope, element, attribute, object);
        }
        ReadContent(scope, element, object);
    }

    static void SetObjectField(SceneObject& object, std::string_view name, std::string_view text)
    {
        if (name == "name")
        {
            object.SetName(std::string(text));
        }
        else if (name == "active")
        {
            object.SetActive(Value<bool>(text));
        }
        else if (name == "position")
        {
            // One comma means two numbers: "3,4" becomes (3, 4, 0), while "3,4,5" is read as it
            // stands.
            const bool isFlat = std::count(text.begin(), text.end(), ',') == 1;
            object.SetLocalPosition(isFlat ? Vec3(Value<Vec2>(text), 0) : Value<Vec3>(text));
        }
        else if (name == "rotation")
        {
            object.SetLocalAngles(Value<Vec3>(text));
        }
        else if (name == "scale")
        {
            object.SetLocalScale(Value<Vec3>(text));
        }
        else if (name == "layer")
        {
            object.SetLayer(LayerOf(text));
        }
        else if (name == "static")
        {
            object.isStatic = Value<bool>(text);
        }
        else if (name == "hidden")
        {
            object.isHidden = Value<bool>(text);
        }
        else
        {
            throw FieldError("there is no such field");
        }
    }

    static void ReadFields(const NamedComponent& named)
    {
        Component& component = *named.component;
        const auto read = [&](std::string_view name, const FieldSource& source)
        {
            // The component's own fields are tried first, so a class with a field called enabled
            // gets the value itself.
            const ComponentField* field = component.Type().FindField(name);
            if (field)
            {
                field->read(component, source);
            }
            else if (name == "enabled")
            {
                component.SetEnabled(Value<bool>(source.text));
            }
            else
            {
                throw FieldError("there is no such field");
            }
        };
        named.scope.document.At(named.element, [&] { Template::ForEachField(named.element, &named.scope.top, read); });
    }

    std::vector<std::unique_ptr<Document>> m_documents;
    std::vector<NamedComponent> m_components;
    int32_t m_pieceDepth = 0;
};

} // namespace

SceneObject* Template::FromXml(const std::string& xml, const std::string& fileName)
{
    return Reader().Read(xml, fileName, "Object");
}

SceneObject* Template::SceneFromXml(const std::string& xml, const std::string& fileName)
{
    // The Scene element becomes the top object and takes the same attributes as an Object. Unlike
    // in FromXml, a piece can't stand in its place.
    return Reader().Read(xml, fileName, "Scene");
}

void Template::ReadDescription(const std::string& xml, const std::string& fileName, std::string_view kind,
                               const std::function<void(std::string_view, const FieldSource&)>& visit)
{
    // The document ends with this call, so visit must not keep pointers from its sources. The root
    // is null, as there is no tree to refer to.
    const Document document(xml, fileName);
    const pugi::xml_node element = document.Top(kind);
    UnfoldPieces(document, element);
    document.At(element, [&] { ForEachField(element, nullptr, visit); });
}

void Template::SetAssetSource(AssetSource assets, TemplateSource templates)
{
    g_assetSource = std::move(assets);
    g_templateSource = std::move(templates);
}

void Template::SetPieceSource(PieceSource pieces)
{
    g_pieceSource = std::move(pieces);
}

Asset* Template::FindAsset(std::string_view address, std::string_view kind)
{
    // A missing asset is logged and given back as null, whereas a missing piece ends the reading
    // with an error.
    Asset* found = g_assetSource ? g_assetSource(address, kind) : nullptr;
    if (!found)
    {
        Log::Warning("A template names a missing {}: {}", kind, address);
    }
    return found;
}

SceneObject* Template::FindTemplate(std::string_view address)
{
    SceneObject* found = g_templateSource ? g_templateSource(address) : nullptr;
    if (!found)
    {
        Log::Warning("A template names a missing template: {}", address);
    }
    return found;
}

FieldSource Template::SourceOf(const pugi::xml_node& element, SceneObject* root)
{
    const pugi::xml_attribute value = element.attribute("value");
    // The presence of value decides, so an empty one still wins over the text. The source holds
    // the address of the handle, which must outlive it; in ForEachField that is one visit.
    return {value ? value.value() : element.child_value(), &element, root};
}

void Template::ForEachField(const pugi::xml_node& element, SceneObject* root,
                            const std::function<void(std::string_view, const FieldSource&)>& visit)
{
    // Attributes are visited before child elements, so where both name the same field, the element
    // comes last. An attribute has only its text to hand over, hence the null element.
    for (const pugi::xml_attribute& attribute : element.attributes())
    {
        Naming(attribute.name(), [&] { visit(attribute.name(), {attribute.value(), nullptr, root}); });
    }
    for (const pugi::xml_node& child : element.children())
    {
        Naming(child.name(), [&] { visit(child.name(), SourceOf(child, root)); });
    }
}

} // namespace engine
