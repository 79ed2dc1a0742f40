using Vantor.Tools;

namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MallInfoMgr
{
    public Dictionary<int, Mall_GiftDailyInfo> GetMallGiftDailyList() => _MallInfoList._Mall_GiftDailyInfoList;

    public Dictionary<int, Mall_TrigerGiftBagInfo> GetMallTrigerGiftBagList() => _MallInfoList._Mall_TrigerGiftBagInfoList;

    public Dictionary<int, Mall_DailyCycleCardInfo> GetMallDailyCycleCardList() => _MallInfoList._Mall_DailyCycleCardInfoList;

    public Mall_ResInfo? GetMall_ResInfo(int Id) => _MallInfoList._Mall_ResInfoList.GetValueOrDefault(Id);

    public Mall_ProductInfo? GetMall_ProductInfo(int Id) => _MallInfoList._Mall_ProductInfoList.GetValueOrDefault(Id);

    /// <summary>Returns the id of the <see cref="Mall_GiftDailyInfo"/> with this product code of the store, or -1.</summary>
    public int GetDailyGiftId(string PcId)
    {
        var code = ValueParse.int_Parse(PcId);
        return _MallInfoList._Mall_GiftDailyInfoList.Where(gift => gift.Value.pc_id == code).Select(gift => gift.Key).FirstOrDefault(-1);
    }

    /// <summary>Returns the id of the special offer with this product code of the store, or -1.</summary>
    public int GetTrigerGiftId(string PcId)
    {
        var code = ValueParse.int_Parse(PcId);
        return _MallInfoList._Mall_TrigerGiftBagInfoList.Where(gift => gift.Value.pc_id == code).Select(gift => gift.Key).FirstOrDefault(-1);
    }
}
