using Vantor.UI.UIResources;

namespace Vantor.Tests.UI;

/// <summary>Tests that the icons of heroes, tabs and other things are found by their numbers.</summary>
public sealed class IconTests
{
    /// <summary>
    /// Calls that find an icon, with the file in which the icon is. Numbers without an icon, such as 4711 or 99, get a general icon. The general icon of
    /// tabs is T0 for the selected tab, and T0s for the others.
    /// </summary>
    private static readonly (string Folder, string Name, Func<UIResourcesMgr, Sprite?> Find)[] _cases =
    [
        ("Share/Icon/Box", "box_09", static icons => icons.GetBoxIcon(9, isOpen: false)),
        ("Share/Icon/Box", "box_19", static icons => icons.GetBoxIcon(9, isOpen: true)), // up to box 9, the open box has the number plus 10
        ("Share/Icon/Box", "box_10_1", static icons => icons.GetBoxIcon(10, isOpen: true)), // later open boxes end in _1
        ("Share/Icon/HeroStar", "sb2", static icons => icons.GetHeroStarIcon(7)), // the second group of five stars
        ("Share/Icon/HeroStar", "ss2", static icons => icons.GetHeroStarNumIcon(7)), // the second star in this group
        ("Share/Icon/HeroQuality", "q3b", static icons => icons.GetHeroQuality(3, QualityItemType.Block)),
        ("Share/Icon/Net", "icon_CarrierData", static icons => icons.GetNetIcon(1)),
        ("Share/Icon/Tech", "T1", static icons => icons.GetGuildTechIcon(4711)),
        ("Share/Icon/Magic", "T2s", static icons => icons.GetMagicTypeIcon(2)),
        ("Share/Icon/Magic", "T2", static icons => icons.GetMagicTypeIcon_Selected(2)),
        ("Share/Icon/Hero", "H1001c", static icons => icons.GetHeroIcon_Circle(4711)),
        ("Share/Icon/Race", "A2", static icons => icons.GetHeroRaceLargeIcon(2)),
        ("Share/Icon/HeroHalo", "H1", static icons => icons.GetHeroHaloLevleIcon(1)),
        ("Share/Icon/Guild", "flag2s", static icons => icons.GetGuildFlagSelectIcon(2)),
        ("Share/Icon/BuildingPlotWidth", "B_PlotWidth4", static icons => icons.GetBuildingPlotWidthIcon(99)),
        ("Share/Icon/Checkpoint", "B4", static icons => icons.GetCheckPointIcon(4)),
        ("Share/Icon/GuildBuildingFunc", "B_102_3", static icons => icons.GetGuildBuildingFunc(102, 3)),
        ("Arena/Sprite/Type", "T3s", static icons => icons.GetReplayTypeIcon(3)),
        ("Arena/Sprite/Type", "T3", static icons => icons.GetReplayTypeIcon_Selected(3)),
        ("Guild/Sprite/Type", "T5s", static icons => icons.GetGuildTabIcon(5)),
        ("Guild/Sprite/Type", "T0", static icons => icons.GetGuildTabIcon_Selected(6)),
        ("Guild/Sprite/WishType", "T2s", static icons => icons.GetGuildWishTabIcon(2)),
        ("Guild/Sprite/WishType", "T2", static icons => icons.GetGuildWishTabIcon_Selected(2)),
        ("Mail/Sprite/Type", "T0s", static icons => icons.GetMailTypeIcon(4)),
        ("Mail/Sprite/Type", "T3", static icons => icons.GetMailTypeIcon_Selected(3)),
        ("Rank/Sprite/Tab", "T5s", static icons => icons.GetRankTypeIcon(5)),
        ("Rank/Sprite/Tab", "T5", static icons => icons.GetRankTypeIcon_Selected(5)),
    ];

    [Fact]
    public void Icons_are_found_by_number_and_cached()
    {
        using var stage = new Stage();
        var icons = UIResourcesMgr.GetInstance();

        foreach (var (folder, name, find) in _cases)
        {
            var expected = UIResourcesMgr_Base.GetIconFromPath($"UI/{folder}/", name + ".png");
            Assert.NotNull(expected);
            Assert.Same(expected, find(icons));
        }
        Assert.Null(icons.GetHeroAttributeIcon(4711)); // there is no general icon for attributes
        icons.Unload();
        Assert.NotNull(icons.GetJobIcon(1));
    }
}
