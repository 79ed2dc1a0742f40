using static Vantor.UI.UIResources.UIResourceType;

namespace Vantor.UI.UIResources;

/// <content>The part for the icons of items, reward boxes and buildings.</content>
public sealed partial class UIResourcesMgr
{
    /// <summary>The first box whose open picture has the suffix "_1" in its name.</summary>
    private const int _firstNewBox = 10;

    /// <param name="icon">Number of the picture, which isn't the item's id.</param>
    public Sprite? GetItemIcon(int icon) => Get(_ItemIcon, $"{icon}.png", "100.png");

    public Sprite? GetItemIconByItemId(int item) => GetItemIcon(SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(item)?.Icon ?? 0);

    /// <summary>Returns the icon of an item. A negative id stands for a resource, such as -1 for gold.</summary>
    public Sprite? GetGoodsIcon(int goods) => goods < 1 ? GetResoucesIcon_Small_ById(-goods) : GetItemIconByItemId(goods);

    /// <summary>Returns the tile behind an item's icon, in the colour of the quality.</summary>
    public Sprite? GetItemQuality(int quality) => Get(_ItemQualutyIcon, $"q{quality}.png", "q1.png");

    /// <summary>Returns the icon of the tab for one type of items, while the tab isn't selected.</summary>
    public Sprite? GetItemTypeIcon(int type) => GetTab(_ItemTypeIcon, type, isSelected: false);

    public Sprite? GetItemTypeIcon_Selected(int type) => GetTab(_ItemTypeIcon, type, isSelected: true);

    /// <param name="box">Number of the picture, from 1.</param>
    public Sprite? GetBoxIcon(int box, bool isOpen)
    {
        if (box < _firstNewBox)
        {
            var number = isOpen ? box + 10 : box; // box_11 is the open box_01
            return Get(_BoxIcon, $"box_{number:D2}.png");
        }
        return Get(_BoxIcon, isOpen ? $"box_{box}_1.png" : $"box_{box}.png");
    }

    /// <param name="icon">Number of the picture, which depends on the level.</param>
    public Sprite? GetBuildingIcon_Small(int building, int icon) => Get(_BuildingIcon, $"B{building}_{icon}c.png", $"B{building}_1c.png");

    public Sprite? GetBuildingIcon_Small_ByLevel(int building, int level) => GetBuildingIcon_Small(building, IconOf(building, level));

    public Sprite? GetBuildingCardIcon(int building, int level) =>
        Get(_BuildingIcon, $"B{building}_{IconOf(building, level)}s.png", $"B{building}_1s.png");

    public Sprite? GetBuildingAttributeIcon(int attribute) => Get(_BuildingAttributeIcon, $"a{attribute}.png");

    /// <summary>Returns the icon of a button around a selected building.</summary>
    /// <param name="buildingType">The building's type in the table.</param>
    /// <param name="function">Number of the button among the functions of this type, from 1.</param>
    public Sprite? GetBuildingFunc(int buildingType, int function) =>
        Get(_BuildingFuncIcon, function == 1 ? $"B_{buildingType}.png" : $"B_{buildingType}_{function}.png", "B_0.png");

    /// <summary>Returns the number of the picture that a building has at this level.</summary>
    private static int IconOf(int building, int level) =>
        SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(building, level)?.aBuildingLevelInfo.Icon ?? 0;
}
