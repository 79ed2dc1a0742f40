using static Vantor.UI.UIResources.UIResourceType;

namespace Vantor.UI.UIResources;

/// <summary>Finds the icons of everything in the game by their ids. If an icon is missing, returns a general one or null.</summary>
public sealed partial class UIResourcesMgr : Sys_Singleton<UIResourcesMgr>
{
    private static readonly Dictionary<UIResourceType, string> _bundles = new()
    {
        [_HeroIcon] = "ui_share_icon_hero",
        [_cHeroIcon] = "ui_share_icon_hero", // round portraits
        [_mHeroIcon] = "ui_share_icon_hero", // portraits of medium size
        [_BuildingAttributeIcon] = "ui_share_icon_buildingattribute",
        [_BuildingIcon] = "ui_share_icon_building",
        [_BuildingPlotWidthIcon] = "ui_share_icon_buildingplotwidth",
        [_SkillIcon] = "ui_share_icon_skill",
        [_MagicIcon] = "ui_share_icon_magic",
        [_MagicTypeIcon] = "ui_share_icon_magic",
        [_RewardIcon] = "ui_share_icon_battleresult",
        [_ItemIcon] = "ui_share_icon_item",
        [_JobIcon] = "ui_share_icon_job",
        [_ResIcon] = "ui_share_icon_resources",
        [_CheckpointIcon] = "ui_share_icon_checkpoint",
        [_BuildingFuncIcon] = "ui_share_icon_buildingfunc",
        [_HeroQualityIcon] = "ui_share_icon_heroquality",
        [_HeroAttributeIcon] = "ui_share_icon_heroattribute",
        [_HeroRaceIcon] = "ui_share_icon_race",
        [_HeroHaloIcon] = "ui_share_icon_herohalo",
        [_GuildFlagIcon] = "ui_share_icon_guild",
        [_GuildTechIcon] = "ui_share_icon_tech",
        [_WorldMapFuncIcon] = "ui_share_icon_worldmapfunc",
        [_GuildBuildingFuncIcon] = "ui_share_icon_guildbuildingfunc",
        [_HeroStarIcon] = "ui_share_icon_herostar",
        [_BuffIcon] = "ui_share_icon_buff",
        [_ItemTypeIcon] = "ui_item_sprite_type",
        [_ItemQualutyIcon] = "ui_share_icon_itemquality",
        [_HeroRaceTab] = "ui_role_sprite_race",
        [_ReplayTypeIcon] = "ui_arena_sprite_type",
        [_GuildTabIcon] = "ui_guild_sprite_type",
        [_GuildWishTabIcon] = "ui_guild_sprite_wishtype",
        [_MailTabIcon] = "ui_mail_sprite_type",
        [_RankTabIcon] = "ui_rank_sprite_tab",
        [_NpcIcon] = "ui_share_icon_npc",
        [_HeroPosIcon] = "ui_share_icon_heropos",
        [_TalentIcon] = "ui_share_icon_talent",
        [_SoliderIcon] = "ui_share_icon_solider",
        [_NetIcon] = "ui_share_icon_net",
        [_BoxIcon] = "ui_share_icon_box",
        [_HeroRaceRelationIcon] = "ui_share_icon_racerelationship",
        [_FeatureIcon] = "ui_acquisitionmode_sprite_icon",
    };

    /// <summary>The asset bundles, by kind. Each is loaded when it is first needed.</summary>
    private readonly Dictionary<UIResourceType, UIResourcesMgr_Base> UIResourcesMgr_BaseDic = [];

    /// <summary>Returns the icon of a hero's job, such as archer.</summary>
    public Sprite? GetJobIcon(int job) => Get(_JobIcon, $"J{job}.png", "J0.png");

    /// <param name="mark">The id that all levels of the skill share.</param>
    public Sprite? GetSkillIcon_Large(int mark) => Get(_SkillIcon, $"K{mark}.png", "K12010.png");

    /// <summary>Returns the icon of a spell.</summary>
    public Sprite? GetMagicIcon(int mark) => Get(_MagicIcon, $"M{mark}.png");

    /// <param name="id">The <see cref="ResourceType"/> as a number, such as 1 for gold.</param>
    public Sprite? GetResoucesIcon_Small_ById(int id) => Get(_ResIcon, $"R{id}.png", "R2.png");

    public Sprite? GetResoucesIcon_Small(ResourceType type) => GetResoucesIcon_Small_ById((int)type);

    /// <param name="flag">Number of the picture, from 1.</param>
    public Sprite? GetGuildFlagIcon(int flag) => Get(_GuildFlagIcon, $"flag{flag}.png", "flag1.png");

    /// <summary>Returns a guild's flag by its index. The indexes count from 0, the pictures from 1.</summary>
    public Sprite? GetGuildFlagIconByIndex(uint index) => GetGuildFlagIcon((int)index + 1);

    public Sprite? GetGuildTechIcon(int tech) => Get(_GuildTechIcon, $"T{tech}.png", "T1.png");

    /// <summary>Returns the icon of a button around a selected unit on the world map.</summary>
    public Sprite? GetWorldMapFuncIcon(int id) => Get(_WorldMapFuncIcon, $"icon{id}.png", "icon8.png");

    public Sprite? GetBuffIcon(int id) => Get(_BuffIcon, $"B_{id}.png", "4001101.png"); // the general icon has no "B_"

    public Sprite? GetNpcIcon(int id) => Get(_NpcIcon, $"Npc_{id}.png", "Npc_13.png");

    public Sprite? GetTalentIcon(int talent) => Get(_TalentIcon, $"T{talent}.png", "T1.png");

    public Sprite? GetSoliderIcon(int soldier) => Get(_SoliderIcon, $"s{soldier}.png", "s1.png");

    public Sprite? GetFeatureIcon(int feature) => Get(_FeatureIcon, $"G{feature}.png", "R_Default.png");

    /// <summary>Returns an icon by its file name. If it is missing, returns the icon <paramref name="otherwise"/>, or null.</summary>
    private Sprite? Get(UIResourceType type, string asset, string? otherwise = null)
    {
        if (!UIResourcesMgr_BaseDic.TryGetValue(type, out var icons))
        {
            UIResourcesMgr_BaseDic[type] = icons = new(_bundles[type] + ".vantor_ab");
        }
        return icons.GetIcon(asset, otherwise);
    }

    /// <summary>Returns the icon of a tab. The icon is brighter while the tab is selected.</summary>
    private Sprite? GetTab(UIResourceType type, int number, bool isSelected) =>
        isSelected ? Get(type, $"T{number}.png", "T0.png") : Get(type, $"T{number}s.png", "T0s.png");
}
