namespace Vantor.LocalServices;

/// <summary>The feats: the player rises by one grade at a time, and gets the grade's reward every day.</summary>
internal sealed class FeatsArea : Area
{
    /// <summary>The id of a grade is its rank times this factor, plus its number within the rank, from 1.</summary>
    private const int _rankFactor = 100;

    public FeatsArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_FEATS_LEVEL_UP>(_ => RaiseGrade());
        On<MSG_REQUEST_FEATS_GET_DAILY_REWARD>(_ => GiveDailyReward());
    }

    private ST_FEATS_DATA Feats => Player.Feats.Data;

    public override void Enter()
    {
        // If an update has removed the player's grade, the player has the next lower one until a later update brings the grade back.
        Feats.CurFeatGradeId = Player.MissingLevels.Limit("feats", new(Feats.CurFeatGradeId), grade => grade == 0 || Find(grade) != null).Number;
        Send(Player.Feats);
    }

    private void RaiseGrade()
    {
        var next = Feats.CurFeatGradeId == 0 ? _rankFactor + 1 : Feats.CurFeatGradeId + 1;
        if (Find(next) == null)
        {
            next = ((next / _rankFactor) + 1) * _rankFactor + 1; // the first grade of the next rank
        }
        if (!Features.IsOpen(Tables, Player, Feature.Feats) || Find(next) is not { } grade || !HasReached(grade))
        {
            Send(new MSG_RESP_FEATS_LEVEL_UP { RetCode = (int)Refusal.TooEarly, CurFeatGradeId = Feats.CurFeatGradeId });
            return;
        }
        Feats.CurFeatGradeId = next;
        Feats.GetDailyRewardTime = 0; // the daily reward of the new grade can be claimed at once
        Purse.Gain(grade.FirstItems);
        Send(new MSG_RESP_FEATS_LEVEL_UP { CurFeatGradeId = next });
    }

    private void GiveDailyReward()
    {
        var isDue = Find(Feats.CurFeatGradeId) != null && ServerClock.DayOf(Feats.GetDailyRewardTime) != Clock.Today;
        if (isDue)
        {
            Feats.GetDailyRewardTime = Clock.Seconds;
            Purse.Gain(Find(Feats.CurFeatGradeId)!.DailyItems);
        }
        Send(new MSG_RESP_FEATS_GET_DAILY_REWARD { RetCode = isDue ? 0 : (int)Refusal.TooEarly });
    }

    private FeatsInfo? Find(int grade) =>
        Tables.Get<FeatsInfoList>()._List.ElementAtOrDefault((grade / _rankFactor) - 1)?._LevelList.ElementAtOrDefault((grade % _rankFactor) - 1);

    /// <summary>Whether the player has the expedition stage, level, core and power that a grade requires.</summary>
    private bool HasReached(FeatsInfo grade) =>
        Player.Expedition.Data.CurStageId >= grade.DungeonXp
        && Player.Role.Level >= grade.LvXp
        && Island.Core.Level + 1 >= grade.BuildingXp // levels of buildings count from 0, those in this table from 1
        && (long)Player.Power.Power >= grade.Pow;
}
