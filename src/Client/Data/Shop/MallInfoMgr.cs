using Vantor.Tools;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>What is sold for money and gems.</summary>
public sealed class MallInfoMgr
{
    public MallInfoList _MallInfoList = SchemeTable.Read<MallInfoList>();

    public Dictionary<int, Mall_ResInfo> GetMallResList() => _MallInfoList._Mall_ResInfoList;

    public Dictionary<int, Mall_ProductInfo> GetMall_ProductInfoList() => _MallInfoList._Mall_ProductInfoList;

    public Dictionary<int, Mall_GiftDailyInfo> GetMallGiftDailyList() => _MallInfoList._Mall_GiftDailyInfoList;

    public Dictionary<int, Mall_TrigerGiftBagInfo> GetMallTrigerGiftBagList() => _MallInfoList._Mall_TrigerGiftBagInfoList;

    public Dictionary<int, Mall_DailyCycleCardInfo> GetMallDailyCycleCardList() => _MallInfoList._Mall_DailyCycleCardInfoList;

    public Mall_ResInfo? GetMall_ResInfo(int Id) => _MallInfoList._Mall_ResInfoList.GetValueOrDefault(Id);

    public Mall_ProductInfo? GetMall_ProductInfo(int Id) => _MallInfoList._Mall_ProductInfoList.GetValueOrDefault(Id);

    public Mall_ProductInfo? GetMall_HeroReward(int Id) => _MallInfoList._Mall_HeroRewardList.GetValueOrDefault(Id);

    public Mall_BattlePassInfo? GetMall_BattlePassInfo(int Id) => _MallInfoList._Mall_BattlePassInfoList.GetValueOrDefault(Id);

    public Mall_LordLvGiftInfo? GetMall_LordLvGiftInfo(int Id) => _MallInfoList._Mall_LordLvGiftInfoList.GetValueOrDefault(Id);

    public Mall_GiftDailyInfo? GetMall_GiftDailyInfo(int Id) => _MallInfoList._Mall_GiftDailyInfoList.GetValueOrDefault(Id);

    public Mall_TrigerGiftBagInfo? GetMall_TrigerGiftBagInfo(int Id) => _MallInfoList._Mall_TrigerGiftBagInfoList.GetValueOrDefault(Id);

    public Mall_DailyCycleCardInfo? GetMall_DailyCycleCardInfo(int MallId) => _MallInfoList._Mall_DailyCycleCardInfoList.GetValueOrDefault(MallId);

    /// <summary>The daily gift with this code of the store, or -1.</summary>
    public int GetDailyGiftId(string PcId)
    {
        var code = ValueParse.int_Parse(PcId);
        return _MallInfoList._Mall_GiftDailyInfoList.Where(gift => gift.Value.pc_id == code).Select(gift => gift.Key).FirstOrDefault(-1);
    }

    /// <summary>The triggered gift with this code of the store, or -1.</summary>
    public int GetTrigerGiftId(string PcId)
    {
        var code = ValueParse.int_Parse(PcId);
        return _MallInfoList._Mall_TrigerGiftBagInfoList.Where(gift => gift.Value.pc_id == code).Select(gift => gift.Key).FirstOrDefault(-1);
    }
}
