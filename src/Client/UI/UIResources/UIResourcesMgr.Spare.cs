using static Vantor.UI.UIResources.UIResourceType;

namespace Vantor.UI.UIResources;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class UIResourcesMgr
{
    /// <summary>Forgets the asset bundles, so that they are looked up again.</summary>
    public void Unload() => UIResourcesMgr_BaseDic.Clear();

    /// <summary>Returns the icon of a tab with spells.</summary>
    /// <param name="type">The kind of spells; 0 for all.</param>
    public Sprite? GetMagicTypeIcon(int type) => GetTab(_MagicTypeIcon, type, isSelected: false);

    public Sprite? GetMagicTypeIcon_Selected(int type) => GetTab(_MagicTypeIcon, type, isSelected: true);

    /// <summary>Returns an icon for a stage of a dungeon.</summary>
    public Sprite? GetCheckPointIcon(int id) => Get(_CheckpointIcon, $"B{id}.png");

    /// <summary>Returns a flag for a list from which a guild chooses one.</summary>
    public Sprite? GetGuildFlagSelectIcon(int flag) => Get(_GuildFlagIcon, $"flag{flag}s.png", "flag1s.png");

    public Sprite? GetReplayTypeIcon(int type) => GetTab(_ReplayTypeIcon, type, isSelected: false);

    public Sprite? GetReplayTypeIcon_Selected(int type) => GetTab(_ReplayTypeIcon, type, isSelected: true);

    public Sprite? GetGuildTabIcon(int tab) => GetTab(_GuildTabIcon, tab, isSelected: false);

    public Sprite? GetGuildTabIcon_Selected(int tab) => GetTab(_GuildTabIcon, tab, isSelected: true);

    public Sprite? GetGuildWishTabIcon(int tab) => GetTab(_GuildWishTabIcon, tab, isSelected: false);

    public Sprite? GetGuildWishTabIcon_Selected(int tab) => GetTab(_GuildWishTabIcon, tab, isSelected: true);

    public Sprite? GetMailTypeIcon(int type) => GetTab(_MailTabIcon, type, isSelected: false);

    public Sprite? GetMailTypeIcon_Selected(int type) => GetTab(_MailTabIcon, type, isSelected: true);

    public Sprite? GetRankTypeIcon(int tab) => GetTab(_RankTabIcon, tab, isSelected: false);

    public Sprite? GetRankTypeIcon_Selected(int tab) => GetTab(_RankTabIcon, tab, isSelected: true);

    /// <param name="type">2 for Wi-Fi, any other number for mobile data.</param>
    public Sprite? GetNetIcon(int type) => Get(_NetIcon, type == 2 ? "icon_Wifi.png" : "icon_CarrierData.png", "icon_CarrierData.png");

    public Sprite? GetBuildingPlotWidthIcon(int width) => Get(_BuildingPlotWidthIcon, $"B_PlotWidth{width}.png", "B_PlotWidth4.png");

    public Sprite? GetGuildBuildingFunc(int building, int function) => Get(_GuildBuildingFuncIcon, $"B_{building}_{function}.png");

    public Sprite? GetHeroIcon_Circle(int hero)
    {
        var found = GetHero(_cHeroIcon, hero, "c");
        return found != null ? found : Get(_cHeroIcon, "H1001c.png");
    }

    public Sprite? GetHeroRaceLargeIcon(int race) => Get(_HeroRaceIcon, $"A{race}.png", "A1.png");

    /// <summary>Returns a picture with the level of the bonus that a team gets for heroes of the same race.</summary>
    public Sprite? GetHeroHaloLevleIcon(int level) => Get(_HeroHaloIcon, $"H{level}.png");
}
