namespace Vantor.LocalServices;

/// <summary>
/// Weekly gifts for players who have certain heroes with enough stars. A token is the record of what the player has claimed for one hero.
/// </summary>
internal sealed class HeroGiftArea : Area
{
    public HeroGiftArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_HERO_REWARD_TOKEN_GET_INFO>(_ =>
        {
            SendTokens();
            Send(new MSG_RESP_HERO_REWARD_TOKEN_GET_INFO());
        });
        On<MSG_REQUEST_HERO_REWARD_TOKEN_GET_REWARD>(request => Send(new MSG_RESP_HERO_REWARD_TOKEN_GET_REWARD { RetCode = (int)Claim(request), ReqData = request }));
        // Returns the unclaimed gifts of the week, which the player then gets by mail.
        EventWeeks.WeekEnded += week =>
            from token in week.HeroGifts
            from level in LevelsOf(token.HeroId)
            from reward in TakeRewards(token, level, FindUnclaimed(token, level))
            select reward;
    }

    /// <summary>The events with gifts, one for each hero, by event id.</summary>
    private Dictionary<int, HeroRewardInfo> GiftEvents => Tables.Get<ActivityInfo>().HeroRewardList;

    /// <summary>The tokens of the heroes whose gifts are open to the player.</summary>
    private IEnumerable<ST_HERO_REWARD_TOKEN> Tokens =>
        GiftEvents.Values.Where(info => Player.Expedition.Data.CurStageId >= info.ExpStage && Features.IsOpen(Tables, Player, Feature.HeroStarGifts)).Select(info => TokenOf(info.MarkId));

    public override void Enter() => SendTokens();

    /// <summary>Whether an offer of the mall unlocks a hero's premium gifts.</summary>
    public static bool UnlocksPremium(DesignTables tables, int offer) => tables.Get<Activity_HeroRewardInfoList>()._List.Values.Any(gifts => gifts.MallId == offer);

    /// <summary>Unlocks the premium gifts of a hero, which the player has bought.</summary>
    /// <param name="offer">Id of the offer in the mall.</param>
    public void UnlockPremium(int offer)
    {
        var hero = Tables.Get<Activity_HeroRewardInfoList>()._List.First(gifts => gifts.Value.MallId == offer).Key;
        TokenOf(hero).PayRewardFlag |= PassFlags.PremiumUnlocked;
        SendTokens();
    }

    private void SendTokens() => Send(new MSG_PUSH_HERO_REWARD_TOKEN_INFO { HeroList = { Tokens } });

    /// <summary>Marks gifts of a level as claimed, and returns what they contain.</summary>
    /// <param name="kinds"><see cref="PassFlags.Free"/>, <see cref="PassFlags.Premium"/>, both, or 0 for none.</param>
    private static IEnumerable<QuestReward> TakeRewards(ST_HERO_REWARD_TOKEN token, Activity_HeroRewardLevelInfo level, int kinds)
    {
        var (free, premium) = PassFlags.FlagsFor(kinds, level.ListId - 1); // ListId counts from 1, the bits of the flags from 0
        token.FreeRewardFlag |= free;
        token.PayRewardFlag |= premium;
        return [.. (kinds & PassFlags.Free) != 0 ? level.FreeReward : [], .. (kinds & PassFlags.Premium) != 0 ? level.PayReward : []];
    }

    /// <summary>Returns this week's token of a hero. Creates it if there is none yet.</summary>
    private ST_HERO_REWARD_TOKEN TokenOf(int hero)
    {
        var token = EventWeeks.Current.HeroGifts.Find(token => token.HeroId == hero);
        if (token == null)
        {
            token = new() { HeroId = hero, EndTm = EventWeeks.PeriodInSeconds.End };
            EventWeeks.Current.HeroGifts.Add(token);
        }
        return token;
    }

    private List<Activity_HeroRewardLevelInfo> LevelsOf(int hero) => Tables.Get<Activity_HeroRewardInfoList>()._List.GetValueOrDefault(hero)?.LevelList ?? [];

    /// <summary>Returns what can be claimed of a level: <see cref="PassFlags.Free"/>, <see cref="PassFlags.Premium"/>, both, or 0.</summary>
    private int FindUnclaimed(ST_HERO_REWARD_TOKEN token, Activity_HeroRewardLevelInfo level) =>
        Player.Heroes.Data.Any(hero => hero.HeroId == token.HeroId && hero.Star >= level.HeroRank) ? PassFlags.FindUnclaimed(token.FreeRewardFlag, token.PayRewardFlag, level.ListId - 1) : 0;

    private Refusal Claim(MSG_REQUEST_HERO_REWARD_TOKEN_GET_REWARD request)
    {
        // Idx is the index of the level of gifts, from 0. Opt says whether to claim the free gifts, the premium ones or both.
        if (!GiftEvents.TryGetValue(request.ActiveId, out var info) || Tokens.FirstOrDefault(token => token.HeroId == info.MarkId) is not { } token
            || LevelsOf(info.MarkId).Find(level => level.ListId - 1 == request.Idx) is not { } level
            || request.Opt == 0 || (FindUnclaimed(token, level) & request.Opt) != request.Opt)
        {
            return Refusal.Unspecified;
        }
        Purse.Gain([.. TakeRewards(token, level, request.Opt)]);
        return Refusal.None;
    }
}
