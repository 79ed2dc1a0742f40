using Vantor.Data.Config;
using Vantor.Tests.Core;

namespace Vantor.Tests.Data;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class GameDataTests
{
    [Fact]
    public void Table_rows_are_found_by_store_code_and_progress()
    {
        using var engine = new BareEngine();
        BareEngine.LoadAssets();
        var tables = SchemeMgr.singleton;
        var activities = tables.GetActivityInfoMgr();
        // Gifts are found by their code in the store. A code of another kind of gift, or an unknown one, gives -1.
        Assert.Equal([901, -1, -1], new[] { "1022", "1033", "" }.Select(activities.GetDailyGiftIdByPcId));
        Assert.Equal([3, -1, -1], new[] { "1033", "1022", "x" }.Select(activities.GetTrigerGiftIdByPcId));

        // An equipment set gives one bonus for two pieces, and another for four.
        Assert.Equal([0, 2, 2, 4, 4], new[] { 1, 2, 3, 4, 9 }.Select(pieces => tables.GetEquipmentInfoMgr().GetSuitInfo(2, pieces)?.Number ?? 0));

        // The levels after level 3 that unlock features.
        Assert.Equal([5, 7], tables.GetAccountInfoMgr().GetFunctionNoticeList(3).Select(static notice => notice.level));
        // The stages after stage 100201 that unlock features.
        Assert.Equal([100301, 100401], tables.GetExpStageInfoMgr().GetFunctionNoticeList(100201).Select(static notice => notice.level));
        // The guild's bosses up to the second one.
        Assert.Equal([1, 2], tables.GetGuildBossInfoMgr().GetUnlockBossIdList(2).Select(static boss => boss.ListId));

        var settings = ParameterMgr.GetInstance();
        Assert.Equal((1500, -1, -1, 10.0f), (
            settings.GetParameter_int("NewPlayer", "Gold", -1),
            settings.GetParameter_int("NewPlayer", "Heroes", -1), // its value isn't a number
            settings.GetParameter_int("Progress", "Gold", -1), // the group "Progress" doesn't contain this value
            settings.GetParameter_float("Progress", "ExpForLevel", -1)));
        Assert.Equal("?", settings.GetParameter_string("Nobody", "Gold", "?"));
    }
}
