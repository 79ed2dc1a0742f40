using Vantor.UI.UIResources;

namespace Vantor.Tests.UI;

public sealed class IconTests
{
    private static readonly (string Folder, string Name, Func<UIResourcesMgr, Sprite?> Find)[] _cases =
    [
        ("Box", "box_09", static icons => icons.GetBoxIcon(9, false)),
        ("Box", "box_19", static icons => icons.GetBoxIcon(9, true)),
        ("Box", "box_10_1", static icons => icons.GetBoxIcon(10, true)),
        ("HeroStar", "sb2", static icons => icons.GetHeroStarIcon(7)),
        ("HeroStar", "ss2", static icons => icons.GetHeroStarNumIcon(7)),
        ("HeroQuality", "q3b", static icons => icons.GetHeroQuality(3, QualityItemType.Block)),
        ("Net", "icon_CarrierData", static icons => icons.GetNetIcon(1)),
        ("Tech", "T1", static icons => icons.GetGuildTechIcon(4711)), // one without an icon
        ("Magic", "T2s", static icons => icons.GetMagicTypeIcon(2)),
        ("Magic", "T2", static icons => icons.GetMagicTypeIcon_Selected(2)),
        ("Hero", "H1001c", static icons => icons.GetHeroIcon_Circle(4711)),
        ("Race", "A2", static icons => icons.GetHeroRaceLargeIcon(2)),
        ("HeroHalo", "H1", static icons => icons.GetHeroHaloLevleIcon(1)),
        ("Guild", "flag2s", static icons => icons.GetGuildFlagSelectIcon(2)),
        ("BuildingPlotWidth", "B_PlotWidth4", static icons => icons.GetBuildingPlotWidthIcon(99)),
    ];

    [Fact]
    public void Every_number_finds_its_icon_and_keeps_it_at_hand()
    {
        using var stage = new Stage();
        var icons = UIResourcesMgr.GetInstance();

        foreach (var (folder, name, find) in _cases)
        {
            var expected = UIResourcesMgr_Base.GetIconFromPath($"UI/Share/Icon/{folder}/", name + ".png");
            Assert.NotNull(expected);
            Assert.Same(expected, find(icons));
        }
        Assert.Null(icons.GetHeroAttributeIcon(4711));
    }
}
