using ActivityMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.Arena;

namespace Vantor.Sys.Mall;

/// <summary>Which of the gifts the mall shows, and whether something in it is free.</summary>
public sealed partial class MallSys
{
    private const int _daily = 1;
    private const int _forGems = 901;
    private const int _forStarters = 999;

    /// <summary>Players of this class in the raids and above get the same gifts.</summary>
    private const int _highestClass = 8;

    /// <summary>Something waits in the mall that costs nothing.</summary>
    public bool showRedPoint =>
        GetFreeGifts().Any(IsLeft) || DailyCycleCardSys.GetInstance().HasSomething() || BattlePassSys.GetInstance().showRedPoint || LordLvGiftSys.GetInstance().showRedPoint;

    private static int ArenaClass => Math.Min(PlunderArenaSys.GetInstance().GetClassInfo().ClassId + 1, _highestClass);

    /// <summary>The gift boxes for players of this class in the raids: the free ones of each day, and those for gems.</summary>
    public List<ST_GIFT_DATA> GetGemGifts() => GetGifts(static gift => gift.GiftType is _daily or _forGems && gift.LimitLv == ArenaClass);

    public List<ST_GIFT_DATA> GetStarterGifts() => GetGifts(static gift => gift.GiftType == _forStarters);

    /// <summary>Those of each day that cost nothing.</summary>
    public IEnumerable<ST_GIFT_DATA> GetFreeGifts() => GetGemGifts().Where(static gift => InfoOf(gift) is { GiftType: _daily, Price: 0 });

    /// <summary>It hasn't been taken as often as it can be.</summary>
    public static bool IsLeft(ST_GIFT_DATA gift) => gift.BuyCount < InfoOf(gift)?.LimitNum;

    private static DailyGiftInfo? InfoOf(ST_GIFT_DATA gift) => SchemeMgr.singleton.GetActivityInfoMgr().GetDailyGiftInfo(gift.GiftId);

    private static List<ST_GIFT_DATA> GetGifts(Predicate<DailyGiftInfo> isWanted) =>
        [.. ActivitySys.GetInstance().GetDailyGiftList().Where(gift => InfoOf(gift) is { } info && isWanted(info)).OrderBy(static gift => gift.GiftId)];
}
