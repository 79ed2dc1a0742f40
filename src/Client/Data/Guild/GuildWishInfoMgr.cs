namespace Vantor.Data.Scheme.Mgr;

/// <summary>What members may wish for from their guild, by quality.</summary>
public sealed class GuildWishInfoMgr
{
    private const int _heroChips = 1;
    private const int _buildingChips = 2;

    public GuildWishInfoList _GuildWishInfoList = SchemeTable.Read<GuildWishInfoList>();

    public WishQualityInfo? GetWishQualityInfo(int quality, int type) =>
        _GuildWishInfoList._GuildWishInfoList.GetValueOrDefault(type)?._WishQualityInfoList.GetValueOrDefault(quality);

    /// <summary>Chips of limited heroes that stand for another hero can't be wished for.</summary>
    public bool HeroChipIsCanWish(int quality, int heroId) =>
        GetWishQualityInfo(quality, _heroChips) != null && SchemeMgr.singleton.GetHeroInfoMgr().GetRealHeroId(heroId) == 0;

    public bool BuildingChipIsCanWish(int quality) => GetWishQualityInfo(quality, _buildingChips) != null;
}
