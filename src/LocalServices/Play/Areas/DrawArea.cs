using ItemMsg;
using RaceGiftMsg;

namespace Vantor.LocalServices;

/// <summary>Card draws, which bring heroes or items. Certain numbers of draws bring further rewards.</summary>
internal sealed class DrawArea : Area
{
    private const int _tenDraws = 10;

    public DrawArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_DRAW_HERO>(DrawHeroes);
        On<MSG_REQUEST_GET_SPECIAL_AWARD>(request => Send(new MSG_RESP_GET_SPECIAL_AWARD { RetCode = (int)ClaimReward(request.RewardIdx), RewardIdx = request.RewardIdx }));
    }

    private RaceGiftListInfo Table => Tables.Get<RaceGiftListInfo>();

    public override void Enter()
    {
        BeginDay();
        Send(Player.Draws);
    }

    private void BeginDay()
    {
        var today = Clock.Today;
        if (Player.DrawDay != today)
        {
            Player.DrawDay = today;
            Player.Draws.DayDrawCount = 0;
            Player.Draws.IsFreeGet = false;
        }
    }

    private void DrawHeroes(MSG_REQUEST_DRAW_HERO request)
    {
        BeginDay();
        var isFree = request.GiftId == 0; // 0 asks for the free draw; the ids of the kinds of draws begin at 1
        var kind = Table._List.Find(kind => isFree || kind.GiftId == request.GiftId); // the free draw is of the first kind
        var count = request.IsTenDraw ? _tenDraws : 1;
        var answer = new MSG_RESP_DRAW_HERO { GiftId = request.GiftId, IsTenDraw = request.IsTenDraw, RetCode = (int)PayForDraw(kind, count, isFree) };
        if (answer.RetCode != 0)
        {
            Send(answer);
            return;
        }
        var cards = new List<QuestReward>();
        for (var i = 0; i < count; i++)
        {
            cards.Add(DrawCard(DrawChances.RaceOf(kind!), isFirst: isFree && !Player.Draws.IsWholeGet));
        }
        Player.Draws.IsFreeGet |= isFree; // today's free draw is used
        Player.Draws.IsWholeGet |= isFree; // the player's first free draw, which always brings a new hero, is used
        Player.Draws.DayDrawCount += (uint)count;
        Player.CountGoal(Goal.Draws, count);
        Session.DrawGifts.CountDraws(count); // for an event that rewards draws
        Player.Draws.SpecialDrawCount += (uint)count;
        answer.Data.Add(cards.Select(static card => new ITEM_INFO { ItemId = (uint)card.ItemId, Count = (uint)card.Num }));
        Send(answer); // before the player gets the heroes, because the client checks which ones are new
        Purse.Gain([.. cards.SelectMany(OpenCard)]);
    }

    /// <summary>Checks whether the draw is allowed, and takes its price.</summary>
    private RaceGiftRetCode PayForDraw(RaceGiftInfo? kind, int count, bool isFree)
    {
        if (kind == null || (isFree && count > 1))
        {
            return RaceGiftRetCode.Msg_Error_RaceGift_Config_Err;
        }
        if (Player.Role.Level < kind.GiftUnlockLevel || !Features.IsOpen(Tables, Player, Feature.CardDraw))
        {
            return RaceGiftRetCode.Msg_Error_RaceGift_Level_Limit;
        }
        if (Player.Draws.DayDrawCount + count > Table.DayNum)
        {
            return RaceGiftRetCode.Msg_Error_RaceGift_Draw_Cnt_Limit;
        }
        if (isFree)
        {
            return Player.Draws.IsFreeGet ? RaceGiftRetCode.Msg_Error_RaceGift_No_Free_Count : RaceGiftRetCode.Msg_Error_RaceGift_None;
        }
        // Costs tickets or, if the player has too few, gems.
        var isPaid = Purse.Pay(new QuestReward { ItemId = kind.CostItemId, Num = kind.CostItemCount * count })
            || (kind.GiftCostValue > 0 && Purse.Pay(ResourceType.RT_Gem, count > 1 ? kind.TenGetCostValue : kind.GiftCostValue));
        return isPaid ? RaceGiftRetCode.Msg_Error_RaceGift_None : RaceGiftRetCode.Msg_Error_RaceGift_Lack_Money;
    }

    /// <summary>Draws the card of a hero, or another item.</summary>
    /// <param name="isFirst">Whether this is the player's first free draw, which always brings a new hero.</param>
    /// <param name="race">The race whose heroes are more likely; 0 for none.</param>
    private QuestReward DrawCard(int race, bool isFirst)
    {
        var cards = Tables.Get<ItemInfoList>().HeroCardList;
        var heroes = Tables.Get<HeroInfoList>()._List.Values.Where(hero => cards.ContainsKey(hero.Id) && !(isFirst && HasHeroOrCard(hero.Id))).ToList();
        var mustBringHero = isFirst || Player.DrawsWithoutHero + 1 >= DrawChances.Shared.MaxDrawsUntilHero;
        if (DrawChances.Shared.ChooseHero(Random.Shared.NextDouble(), heroes, race, mustBringHero) is { } hero)
        {
            Player.DrawsWithoutHero = 0;
            return new() { ItemId = cards[hero.Id].ItemId, Num = 1 };
        }
        Player.DrawsWithoutHero++;
        var other = DrawChances.Shared.Others[Random.Shared.Next(DrawChances.Shared.Others.Length)];
        return new() { ItemId = other.Item, Num = other.Count };

        bool HasHeroOrCard(int hero) => Roster.Has(hero) || Purse.Amount(cards[hero].ItemId) > 0;
    }

    /// <summary>
    /// Adds the hero of a drawn card, and returns nothing. If the player already has this hero, returns fragments. Returns other drawn items
    /// unchanged.
    /// </summary>
    private IEnumerable<QuestReward> OpenCard(QuestReward card)
    {
        var item = Tables.Get<ItemInfoList>()._List[card.ItemId];
        return (EM_SuperType)item.SuperType == EM_SuperType.E_Card ? Roster.UseHeroCard(item) : [card];
    }

    private RaceGiftRetCode ClaimReward(uint index)
    {
        if (index >= Table.DrawRewardList.Count)
        {
            return RaceGiftRetCode.Msg_Error_RaceGift_Config_Err;
        }
        var state = Player.Draws;
        var reward = Table.DrawRewardList[(int)index];
        if ((state.SpecialAwardFlag & (1u << (int)index)) != 0)
        {
            return RaceGiftRetCode.Msg_Error_RaceGift_Already_Get;
        }
        if (state.SpecialDrawCount < reward.DrawNum)
        {
            return RaceGiftRetCode.Msg_Error_RaceGift_Not_Satisfied;
        }
        state.SpecialAwardFlag |= 1u << (int)index;
        if (state.SpecialAwardFlag == (1u << Table.DrawRewardList.Count) - 1) // all rewards are claimed, so they begin again
        {
            state.SpecialAwardFlag = 0;
            state.SpecialDrawCount -= (uint)Table.DrawRewardList[^1].DrawNum;
        }
        Purse.Gain(reward.DrawRewardItemList);
        return RaceGiftRetCode.Msg_Error_RaceGift_None;
    }
}
