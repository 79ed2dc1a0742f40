namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of what members can wish for from their guild, by quality.</summary>
public sealed class GuildWishInfoMgr
{
    private const int _heroFragmentsType = 1;
    private const int _buildingCardsType = 2;

    public GuildWishInfoList _GuildWishInfoList = SchemeTable.Read<GuildWishInfoList>();

    /// <summary>Returns the rules for wishes for heroes or buildings of this quality; null if such wishes aren't allowed.</summary>
    /// <param name="type">1 for fragments of a hero, 2 for cards of a building.</param>
    public WishQualityInfo? GetWishQualityInfo(int quality, int type) =>
        _GuildWishInfoList._GuildWishInfoList.GetValueOrDefault(type)?._WishQualityInfoList.GetValueOrDefault(quality);

    /// <summary>Whether members can wish for fragments of a hero. False for guest heroes.</summary>
    public bool HeroChipIsCanWish(int quality, int heroId) =>
        GetWishQualityInfo(quality, _heroFragmentsType) != null && SchemeMgr.singleton.GetHeroInfoMgr().GetRealHeroId(heroId) == 0;

    /// <summary>Whether members can wish for cards of a building of this quality.</summary>
    public bool BuildingChipIsCanWish(int quality) => GetWishQualityInfo(quality, _buildingCardsType) != null;
}
