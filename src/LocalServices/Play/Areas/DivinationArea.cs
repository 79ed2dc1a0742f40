/*
 * Answers three client requests from one stored message, Player.Divination, which holds the dealt
 * cards, the chosen card and the number of draws used. The handlers read it through CardsOfToday,
 * which replaces it once its reset time has passed, so no timer is needed. Draw checks guild,
 * remaining draws and card id in that order, and changes nothing of the draw until all three pass.
 */
using GuildQuestMsg;

namespace Vantor.LocalServices;

/// <summary>The guild's divination: each member can draw one card a day, which rewards the member and adds to the guild's funds.</summary>
internal sealed class DivinationArea : Area
{
    private const int _dealtCardCount = 5;
    private const GuildQuestRetCode _noGuild = GuildQuestRetCode.Msg_Error_GuildQuest_NotJoinGuild;

    private readonly Guilds _guilds;

    public DivinationArea(Session session, Guilds guilds)
        : base(session)
    {
        _guilds = guilds;
        On<MSG_REQUEST_DIVINATION_LOAD>(_ => Send(OwnGuild == null ? new MSG_RESP_DIVINATION_LOAD { RetCode = (int)_noGuild } : CardsOfToday()));
        On<MSG_REQUEST_DIVINATION_REFRESH>(_ => Send(OwnGuild == null
            ? new MSG_RESP_DIVINATION_REFRESH { RetCode = (int)_noGuild }
            : new MSG_RESP_DIVINATION_REFRESH { ResetAt = CardsOfToday().ResetAt, HasRewards = CardsOfToday().UsedTimes == 0 }));
        On<MSG_REQUEST_DIVINATION_OPEN>(request =>
        {
            var code = Draw(request.Id);
            // A refused draw adds 0 to the goal.
            Player.CountGoal(Goal.Divinations, code == GuildQuestRetCode.Msg_Error_GuildQuest_None ? 1 : 0);
            Send(new MSG_RESP_DIVINATION_OPEN { RetCode = (int)code, Cards = { CardsOfToday().Cards }, SelectedCards = CardsOfToday().SelectedCards, UsedTimes = CardsOfToday().UsedTimes });
        });
    }

    private Guild? OwnGuild => _guilds.Of(OwnId);

    /// <summary>Returns the player's cards of the day. Deals new ones when a new day has begun.</summary>
    private MSG_RESP_DIVINATION_LOAD CardsOfToday()
    {
        if (Clock.IsOver((long)Player.Divination.ResetAt))
        {
            var cards = Tables.Get<DivinationInfoList>()._List.Keys.ToArray();
            // Shuffling the distinct keys and taking the first five deals no card twice; a table
            // with fewer keys gives a smaller hand.
            Random.Shared.Shuffle(cards);
            // The new message leaves UsedTimes at 0 and SelectedCards unset, which makes the draw
            // available again.
            Player.Divination = new MSG_RESP_DIVINATION_LOAD
            {
                Status = DIVINATION_STATUS.DtUnlock,
                TotalTimes = 1,
                ResetAt = (ulong)Clock.Tomorrow,
                Cards = { cards.Take(_dealtCardCount) },
            };
        }
        return Player.Divination;
    }

    private GuildQuestRetCode Draw(int id)
    {
        if (OwnGuild is not { } guild)
        {
            return _noGuild;
        }
        var today = CardsOfToday();
        if (today.UsedTimes >= today.TotalTimes)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_TimesExhaust;
        }
        if (!today.Cards.Contains(id))
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_InvalidId;
        }
        today.SelectedCards = id;
        // UsedTimes goes from 0 to 1 and reaches TotalTimes, so a second request before the reset
        // gets TimesExhaust.
        today.UsedTimes = today.UsedTimes + 1;
        var card = Tables.Get<DivinationInfoList>()._List[id];
        Purse.Gain([.. card.Reward, .. card.Res.Select(static resource => Purse.Resource((ResourceType)resource.ItemId, resource.Num))]);
        // Counts entries, not amounts: two items, one resource and one guild resource are logged
        // as 4.
        var rewardCount = card.Reward.Count + card.Res.Count + card.GuildRes.Count;
        _guilds.AddLogEntry(guild, EM_GuildLogType.E_DIVINATION, OwnId, rewardCount);
        // Adds up the amounts whatever their resource ids.
        _guilds.AddFunds(guild, card.GuildRes.Sum(static funds => funds.Num));
        return GuildQuestRetCode.Msg_Error_GuildQuest_None;
    }
}
