namespace Vantor.UI.UIResources;

/// <summary>The kinds of icons. All icons of a kind are in the same asset bundle.</summary>
public enum UIResourceType
{
    _HeroIcon = 0,
    /// <summary>Round portraits of heroes.</summary>
    _cHeroIcon = 1,
    /// <summary>Portraits of medium size.</summary>
    _mHeroIcon = 2,
    _BuildingAttributeIcon = 3,
    _BuildingIcon = 4,
    /// <summary>Not used. Small icons of buildings are among <see cref="_BuildingIcon"/>.</summary>
    _BuildingIconSmall = 5,
    /// <summary>Widths of plots, in cells.</summary>
    _BuildingPlotWidthIcon = 6,
    _SkillIcon = 7,
    /// <summary>Spells.</summary>
    _MagicIcon = 8,
    /// <summary>Tabs, each for one kind of spells.</summary>
    _MagicTypeIcon = 9,
    /// <summary>Not used.</summary>
    _RewardIcon = 10,
    _ItemIcon = 11,
    /// <summary>The jobs of heroes, such as archer or mage.</summary>
    _JobIcon = 12,
    /// <summary>Resources, such as gold.</summary>
    _ResIcon = 13,
    /// <summary>Stages of a dungeon. Not used yet.</summary>
    _CheckpointIcon = 14,
    /// <summary>The buttons around a selected building.</summary>
    _BuildingFuncIcon = 15,
    _HeroQualityIcon = 16,
    _HeroAttributeIcon = 17,
    _HeroRaceIcon = 18,
    /// <summary>Not used. Large icons of races are among <see cref="_HeroRaceIcon"/>.</summary>
    _HeroRaceLageIcon = 19,
    /// <summary>Levels of the bonus for heroes of the same race. Not used: the game shows <see cref="_HeroRaceRelationIcon"/> instead.</summary>
    _HeroHaloIcon = 20,
    _GuildFlagIcon = 21,
    _GuildTechIcon = 22,
    /// <summary>The buttons around a selected unit on the world map.</summary>
    _WorldMapFuncIcon = 23,
    _GuildBuildingFuncIcon = 24,
    _HeroStarIcon = 25,
    _BuffIcon = 26,
    _ItemTypeIcon = 27,
    _ItemQualutyIcon = 28,
    _HeroRaceTab = 29,
    _ReplayTypeIcon = 30,
    _GuildTabIcon = 31,
    _GuildWishTabIcon = 32,
    _MailTabIcon = 33,
    _RankTabIcon = 34,
    _NpcIcon = 35,
    /// <summary>The roles of heroes in a battle, such as healer.</summary>
    _HeroPosIcon = 36,
    _TalentIcon = 37,
    _SoliderIcon = 38,
    /// <summary>The kinds of internet connections.</summary>
    _NetIcon = 39,
    /// <summary>Reward boxes, closed and open.</summary>
    _BoxIcon = 40,
    /// <summary>Levels of the bonus for heroes of the same race.</summary>
    _HeroRaceRelationIcon = 41,
    _FeatureIcon = 42,
}
