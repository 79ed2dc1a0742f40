using static Vantor.UI.UIResources.UIResourceType;

namespace Vantor.UI.UIResources;

/// <summary>The icons of items, boxes and buildings.</summary>
public sealed partial class UIResourcesMgr
{
    /// <summary>The first box whose pictures are named in another way.</summary>
    private const int _firstNewBox = 10;

    public Sprite? GetItemIcon(int icon) => Get(_ItemIcon, $"{icon}.png", "100.png");

    public Sprite? GetItemIconByItemId(int item) => GetItemIcon(SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(item)?.Icon ?? 0);

    /// <summary>Returns the icon of an item. An id below 1 is a resource: its type, negated.</summary>
    public Sprite? GetGoodsIcon(int goods) => goods < 1 ? GetResoucesIcon_Small_ById(-goods) : GetItemIconByItemId(goods);

    public Sprite? GetItemQuality(int quality) => Get(_ItemQualutyIcon, $"q{quality}.png", "q1.png");

    public Sprite? GetItemTypeIcon(int type) => GetTab(_ItemTypeIcon, type, false);

    public Sprite? GetItemTypeIcon_Selected(int type) => GetTab(_ItemTypeIcon, type, true);

    public Sprite? GetBoxIcon(int box, bool isOpen) => Get(_BoxIcon, (box < _firstNewBox, isOpen) switch
    {
        (true, _) => $"box_{(isOpen ? box + 10 : box):D2}.png",
        (false, true) => $"box_{box}_1.png",
        (false, false) => $"box_{box}.png",
    });

    public Sprite? GetBuildingIcon_Small(int building, int icon) => Get(_BuildingIcon, $"B{building}_{icon}c.png", $"B{building}_1c.png");

    public Sprite? GetBuildingIcon_Small_ByLevel(int building, int level) => GetBuildingIcon_Small(building, IconOf(building, level));

    public Sprite? GetBuildingCardIcon(int building, int level) =>
        Get(_BuildingIcon, $"B{building}_{IconOf(building, level)}s.png", $"B{building}_1s.png");

    public Sprite? GetBuildingAttributeIcon(int attribute) => Get(_BuildingAttributeIcon, $"a{attribute}.png");

    public Sprite? GetBuildingFunc(int building, int function) =>
        Get(_BuildingFuncIcon, function == 1 ? $"B_{building}.png" : $"B_{building}_{function}.png", "B_0.png");

    private static int IconOf(int building, int level) =>
        SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(building, level)?.aBuildingLevelInfo.Icon ?? 0;
}
