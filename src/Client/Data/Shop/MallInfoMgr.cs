namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of everything that is sold for money, and of the resources that are sold for gems.</summary>
public sealed partial class MallInfoMgr
{
    public MallInfoList _MallInfoList = SchemeTable.Read<MallInfoList>();

    /// <summary>Returns the resources that are sold for gems.</summary>
    public Dictionary<int, Mall_ResInfo> GetMallResList() => _MallInfoList._Mall_ResInfoList;

    /// <summary>Returns the packs of gems that are sold for money.</summary>
    public Dictionary<int, Mall_ProductInfo> GetMall_ProductInfoList() => _MallInfoList._Mall_ProductInfoList;

    /// <summary>Returns the product that unlocks the premium gifts for raising a hero's stars.</summary>
    public Mall_ProductInfo? GetMall_HeroReward(int Id) => _MallInfoList._Mall_HeroRewardList.GetValueOrDefault(Id);

    /// <summary>Returns the product that unlocks a pass's premium rewards.</summary>
    public Mall_BattlePassInfo? GetMall_BattlePassInfo(int Id) => _MallInfoList._Mall_BattlePassInfoList.GetValueOrDefault(Id);

    /// <summary>Returns the product that unlocks the premium gifts for player levels.</summary>
    public Mall_LordLvGiftInfo? GetMall_LordLvGiftInfo(int Id) => _MallInfoList._Mall_LordLvGiftInfoList.GetValueOrDefault(Id);

    /// <summary>Returns a set of goods that is sold for money, such as a starter set.</summary>
    public Mall_GiftDailyInfo? GetMall_GiftDailyInfo(int Id) => _MallInfoList._Mall_GiftDailyInfoList.GetValueOrDefault(Id);

    /// <summary>Returns a special offer, which the player can buy for a short time, for example after reaching a level.</summary>
    public Mall_TrigerGiftBagInfo? GetMall_TrigerGiftBagInfo(int Id) => _MallInfoList._Mall_TrigerGiftBagInfoList.GetValueOrDefault(Id);

    /// <summary>Returns the offer of a weekly or monthly card.</summary>
    public Mall_DailyCycleCardInfo? GetMall_DailyCycleCardInfo(int MallId) => _MallInfoList._Mall_DailyCycleCardInfoList.GetValueOrDefault(MallId);
}
