-- The bag of magic weapons, which no button opens. "./play --script content/Lua/Magic/MagicBag.lua" does.

MagicBag = {}

--- In place of the client's own way to the seed of the critical successes: the server has none to give any more.
function MagicBag.RequestRandomSeed(whenThere)
    Quillmere.MagicDataMgr.Instance.RandomSeed = os.time() % 101
    whenThere()
end

function MagicBag.Show()
    Quillmere.MagicWeaponLogic.Show()
end

--- The weapon is one of the bag's; without it, the best one.
function MagicBag.Strengthen(weapon)
    local isWeapon = function(row) return row ~= nil and row.magicType == 2 end
    weapon = weapon or Quillmere.MagicWeaponLogic.GetMagicSordDatas(isWeapon, isWeapon)[1]
    Quillmere.MagicWeaponForgeLogic.ShowMagicForgeView(weapon)
end

function MagicBag.Smelt()
    Quillmere.MagicWeaponSmeltLogic.ShowMagicWeaponSmeltView()
end

if not ... then -- run by itself, not required
    MagicBag.Show()
end
