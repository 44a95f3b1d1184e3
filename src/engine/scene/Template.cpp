#include "engine/scene/Template.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <fmt/format.h>
#include <pugixml.hpp>

namespace engine
{

namespace
{

Template::AssetSource g_assetSource;
Template::TemplateSource g_templateSource;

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

/// Builds one tree in two rounds: objects with their components first, then the fields.
class Reader
{
public:
    Reader(const std::string& xml, const std::string& fileName) : m_xml(xml), m_fileName(fileName)
    {
        const pugi::xml_parse_result result = m_document.load_buffer(xml.data(), xml.size());
        if (!result)
        {
            Fail(result.offset, result.description());
        }
    }

    SceneObject* Read(std::string_view rootElement)
    {
        const pugi::xml_node element = m_document.document_element();
        if (element.name() != rootElement)
        {
            Fail(element.offset_debug(), fmt::format("<{}> expected", rootElement));
        }
        m_root = World::The().CreateTemplate({});
        try
        {
            ReadObject(element, *m_root);
            for (const auto& [component, node] : m_components)
            {
                ReadFields(*component, node);
            }
        }
        catch (...)
        {
            m_root->DestroyAtOnce();
            throw;
        }
        return m_root;
    }

    void ReadDescription(std::string_view kind, const std::function<void(std::string_view, const FieldSource&)>& visit)
    {
        const pugi::xml_node element = m_document.document_element();
        if (element.name() != kind)
        {
            Fail(element.offset_debug(), fmt::format("<{}> expected", kind));
        }
        At(element, [&] { Template::ForEachField(element, nullptr, visit); });
    }

private:
    [[noreturn]] void Fail(ptrdiff_t offset, std::string_view what) const
    {
        const auto end = m_xml.begin() + std::clamp<ptrdiff_t>(offset, 0, static_cast<ptrdiff_t>(m_xml.size()));
        throw FieldError(fmt::format("{}:{}: {}", m_fileName, 1 + std::count(m_xml.begin(), end, '\n'), what));
    }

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
    }

    void ReadObject(const pugi::xml_node& element, SceneObject& object)
    {
        for (const pugi::xml_attribute& attribute : element.attributes())
        {
            At(element,
               [&] { Naming(attribute.name(), [&] { SetObjectField(object, attribute.name(), attribute.value()); }); });
        }
        for (const pugi::xml_node& child : element.children())
        {
            const std::string_view name = child.name();
            if (name == "Object")
            {
                SceneObject* below = SceneObject::Create({}, &object);
                below->SetLayer(object.GetLayer());
                ReadObject(child, *below);
                continue;
            }
            const ComponentType* type = ComponentType::Find(name);
            if (child.type() != pugi::node_element || !type || !type->create)
            {
                Fail(child.offset_debug(),
                     name.empty() ? "text where none belongs" : fmt::format("there is no component <{}>", name));
            }
            m_components.emplace_back(object.Add(name), child);
        }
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
            object.SetLocalPosition(Value<Vec3>(text));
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

    void ReadFields(Component& component, const pugi::xml_node& element)
    {
        const auto read = [&](std::string_view name, const FieldSource& source)
        {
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
        At(element, [&] { Template::ForEachField(element, m_root, read); });
    }

    const std::string& m_xml;
    const std::string& m_fileName;
    pugi::xml_document m_document;
    SceneObject* m_root = nullptr;
    std::vector<std::pair<Component*, pugi::xml_node>> m_components;
};

} // namespace

SceneObject* Template::FromXml(const std::string& xml, const std::string& fileName)
{
    return Reader(xml, fileName).Read("Object");
}

SceneObject* Template::SceneFromXml(const std::string& xml, const std::string& fileName)
{
    return Reader(xml, fileName).Read("Scene");
}

void Template::ReadDescription(const std::string& xml, const std::string& fileName, std::string_view kind,
                               const std::function<void(std::string_view, const FieldSource&)>& visit)
{
    Reader(xml, fileName).ReadDescription(kind, visit);
}

void Template::SetAssetSource(AssetSource assets, TemplateSource templates)
{
    g_assetSource = std::move(assets);
    g_templateSource = std::move(templates);
}

Asset* Template::FindAsset(std::string_view address, std::string_view kind)
{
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
    return {value ? value.value() : element.child_value(), &element, root};
}

void Template::ForEachField(const pugi::xml_node& element, SceneObject* root,
                            const std::function<void(std::string_view, const FieldSource&)>& visit)
{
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
