namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of everything that is sold for money and gems.</summary>
public sealed partial class MallInfoMgr
{
    public MallInfoList _MallInfoList = SchemeTable.Read<MallInfoList>();

    public Dictionary<int, Mall_ResInfo> GetMallResList() => _MallInfoList._Mall_ResInfoList;

    public Dictionary<int, Mall_ProductInfo> GetMall_ProductInfoList() => _MallInfoList._Mall_ProductInfoList;

    public Mall_ProductInfo? GetMall_HeroReward(int Id) => _MallInfoList._Mall_HeroRewardList.GetValueOrDefault(Id);

    public Mall_BattlePassInfo? GetMall_BattlePassInfo(int Id) => _MallInfoList._Mall_BattlePassInfoList.GetValueOrDefault(Id);

    public Mall_LordLvGiftInfo? GetMall_LordLvGiftInfo(int Id) => _MallInfoList._Mall_LordLvGiftInfoList.GetValueOrDefault(Id);

    public Mall_GiftDailyInfo? GetMall_GiftDailyInfo(int Id) => _MallInfoList._Mall_GiftDailyInfoList.GetValueOrDefault(Id);

    public Mall_TrigerGiftBagInfo? GetMall_TrigerGiftBagInfo(int Id) => _MallInfoList._Mall_TrigerGiftBagInfoList.GetValueOrDefault(Id);

    public Mall_DailyCycleCardInfo? GetMall_DailyCycleCardInfo(int MallId) => _MallInfoList._Mall_DailyCycleCardInfoList.GetValueOrDefault(MallId);
}
