using ActivityMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.Arena;

namespace Vantor.Sys.Mall;

/// <content>Selects the gifts for the mall, and checks whether the mall has a reward to claim.</content>
public sealed partial class MallSys
{
    // Kinds of gifts in the table (GiftType).
    private const int _dailyGift = 1;
    private const int _giftForGems = 901;
    private const int _starterSet = 999;

    /// <summary>The table has gifts for 8 raid tiers, although there are only 6 so far.</summary>
    private const int _highestTierWithGifts = 8;

    /// <summary>Whether a gift, card or pass has a reward that the player can claim. Free items in the shops don't count.</summary>
    public bool showRedPoint =>
        GetFreeGifts().Any(IsAvailable) || DailyCycleCardSys.GetInstance().HasFreeCardOrReward() || BattlePassSys.GetInstance().showRedPoint || LordLvGiftSys.GetInstance().showRedPoint;

    /// <summary>The raid tier whose gifts the player can get, from 1.</summary>
    private static int RaidTier => Math.Min(PlunderArenaSys.GetInstance().GetClassInfo().ClassId + 1, _highestTierWithGifts);

    /// <summary>Returns the gift boxes for the player's raid tier: the free daily box and boxes for gems.</summary>
    public List<ST_GIFT_DATA> GetGiftBoxes()
    {
        var raidTier = RaidTier;
        return GetGifts(gift => gift.GiftType is _dailyGift or _giftForGems && gift.LimitLv == raidTier); // LimitLv is the raid tier that gets the gift
    }

    /// <summary>Returns the starter sets for new players, which are sold for money.</summary>
    public List<ST_GIFT_DATA> GetStarterSets() => GetGifts(static gift => gift.GiftType == _starterSet);

    /// <summary>Returns today's free gifts.</summary>
    public IEnumerable<ST_GIFT_DATA> GetFreeGifts() => GetGiftBoxes().Where(static gift => InfoOf(gift) is { GiftType: _dailyGift, Price: 0 });

    /// <summary>Whether the player has taken the gift less often than allowed.</summary>
    public static bool IsAvailable(ST_GIFT_DATA gift) => gift.BuyCount < InfoOf(gift)?.LimitNum;

    private static DailyGiftInfo? InfoOf(ST_GIFT_DATA gift) => SchemeMgr.singleton.GetActivityInfoMgr().GetDailyGiftInfo(gift.GiftId);

    private static List<ST_GIFT_DATA> GetGifts(Predicate<DailyGiftInfo> isWanted) =>
        [.. ActivitySys.GetInstance().GetDailyGiftList().Where(gift => InfoOf(gift) is { } info && isWanted(info)).OrderBy(static gift => gift.GiftId)];
}
