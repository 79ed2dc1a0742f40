using QuestMsg;

namespace Vantor.LocalServices;

/// <summary>Kingdom orders: the player sends heroes away for some hours, and gets a reward.</summary>
internal sealed class OrderArea : Area
{
    /// <summary>Value of <c>Flag</c> in requests for new orders that are free.</summary>
    private const int _freeRefresh = 0;

    /// <summary>The id in a request that collects the rewards of all finished orders at once.</summary>
    private const int _allOrders = 0;

    public OrderArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_REFRESH_REWARD_ORDER>(request => Refresh(request.Flag == _freeRefresh));
        On<MSG_REQUEST_DISPATCH_HERO>(DispatchHeroes);
        On<MSG_REQUEST_TAKE_REWARD_ORDER>(CollectRewards);
    }

    private REWARD_ORDER_INFO State => Player.KingdomOrders;

    /// <summary>The table of all orders. <see cref="State"/> has those of the player.</summary>
    private Dictionary<int, OrderQuestInfo> Orders => Tables.Get<OrderQuestInfoList>()._List;

    public override void Enter()
    {
        if (State.PrestigeLevel == 0)
        {
            State.PrestigeLevel = 1;
        }
        AdaptToTable();
        if (Clock.IsOver(State.DailyRefreshTime))
        {
            BeginDay(out _);
        }
        foreach (var order in State.Data)
        {
            order.StartTime = Math.Min(order.StartTime, Clock.Seconds); // the device's clock may have been ahead
        }
        TellState();
    }

    /// <summary>Sets aside orders that an update has removed from the table, which frees their heroes. Brings them back if the table has them again.</summary>
    private void AdaptToTable()
    {
        foreach (var order in State.Data.Where(order => !Orders.ContainsKey(order.Id)).ToList())
        {
            State.Data.Remove(order);
            Player.UnknownOrders.Add(order);
        }
        foreach (var order in Player.UnknownOrders.Where(order => Orders.ContainsKey(order.Id)).ToList())
        {
            Player.UnknownOrders.Remove(order);
            State.Data.Add(order);
        }
    }

    private void TellState() => Send(new MSG_RESP_REWARD_ORDER_INFO { Data = State });

    private OrderQuestRewardInfo? RowOf(int prestigeLevel) => Tables.Get<OrderQuestRewardInfoList>()._List.GetValueOrDefault(prestigeLevel);

    /// <summary>Replaces the kingdom orders: once a day for free, otherwise for a price.</summary>
    private void Refresh(bool isFree)
    {
        var notice = new MSG_NOTICE_UPDATE_REWARD_ORDER();
        var refusal = isFree ? BeginDay(out notice) : Buy(out notice);
        Send(new MSG_RESP_REFRESH_REWARD_ORDER { RetCode = (int)refusal });
        if (refusal == Refusal.None)
        {
            TellOrders(notice);
        }
    }

    /// <summary>Offers the day's new orders, if a new day has begun.</summary>
    private Refusal BeginDay(out MSG_NOTICE_UPDATE_REWARD_ORDER notice)
    {
        notice = new();
        if (!Clock.IsOver(State.DailyRefreshTime))
        {
            return Refusal.TooEarly;
        }
        State.DailyPayNum = 0;
        State.DailyRefreshTime = Clock.Tomorrow;
        notice = ReplaceOrders(int.MaxValue);
        return Refusal.None;
    }

    /// <summary>For gems, replaces all orders that haven't been started. Their number stays the same.</summary>
    private Refusal Buy(out MSG_NOTICE_UPDATE_REWARD_ORDER notice)
    {
        notice = new();
        var waiting = State.Data.Count(static order => order.StartTime < 1);
        if (RowOf(State.PrestigeLevel) is not { } row || waiting == 0 || State.DailyPayNum >= row.dailyPayNum)
        {
            return Refusal.TooMany;
        }
        if (!Purse.Pay(ResourceType.RT_Gem, Prices.Next(row.PayCost, row.AddCost, State.DailyPayNum)))
        {
            return Refusal.TooExpensive;
        }
        State.DailyPayNum++;
        notice = ReplaceOrders(waiting);
        return Refusal.None;
    }

    /// <summary>Replaces the orders that haven't been started. Offers a replaced order again only if there are no others.</summary>
    /// <param name="maxCount">Largest number of new orders.</param>
    private MSG_NOTICE_UPDATE_REWARD_ORDER ReplaceOrders(int maxCount)
    {
        var replaced = State.Data.Where(static order => order.StartTime < 1).Select(static order => order.Id).ToArray();
        var kept = State.Data.Where(static order => order.StartTime >= 1).ToArray();
        // QualityList has the quality of each order that the player can have at once. The qualities of the kept orders are taken out.
        var qualities = (RowOf(State.PrestigeLevel)?.QualityList ?? []).Select(static quality => (int)quality).ToList();
        foreach (var order in kept)
        {
            qualities.Remove(Orders[order.Id].Quality);
        }
        var taken = kept.Select(static order => order.Id).ToHashSet();
        var added = new List<REWARD_ORDER_QUEST>();
        foreach (var quality in qualities.OrderDescending().Take(maxCount))
        {
            if (ChooseOrder(quality, taken, replaced) is { } order)
            {
                taken.Add(order.Id);
                added.Add(new REWARD_ORDER_QUEST { Id = order.Id });
            }
        }
        Player.UnknownOrders.RemoveAll(static order => order.StartTime < 1); // orders that the table lacks are replaced, too
        State.Data.Clear();
        State.Data.Add(kept);
        State.Data.Add(added);
        return new() { RemoveIds = { replaced }, AddQuests = { added } };
    }

    /// <summary>Chooses a random order of a quality. Returns null if all of them are taken.</summary>
    /// <param name="replaced">Ids of the replaced orders, which are only chosen if there are no others.</param>
    private OrderQuestInfo? ChooseOrder(int quality, HashSet<int> taken, int[] replaced) => Orders.Values
        .Where(order => order.Quality == quality && !taken.Contains(order.Id))
        .OrderBy(order => replaced.Contains(order.Id)).ThenBy(static _ => Random.Shared.Next())
        .FirstOrDefault();

    private void TellOrders(MSG_NOTICE_UPDATE_REWARD_ORDER notice)
    {
        notice.DailyPayNum = State.DailyPayNum;
        notice.DailyRefreshTime = State.DailyRefreshTime;
        Send(notice);
    }

    private void DispatchHeroes(MSG_REQUEST_DISPATCH_HERO request)
    {
        var reply = new MSG_RESP_DISPATCH_HERO { Id = request.Id, HeroIds = { request.HeroIds }, RetCode = (int)Refusal.NotUnlocked };
        var order = State.Data.FirstOrDefault(order => order.Id == request.Id && order.StartTime < 1);
        if (order != null && CanBeSent(Orders[order.Id], request.HeroIds))
        {
            order.HeroIds.Add(request.HeroIds);
            order.StartTime = Clock.Seconds;
            Player.CountGoal(Goal.OrdersSent);
            reply.StartTime = order.StartTime;
            reply.RetCode = 0;
        }
        Send(reply);
    }

    /// <summary>Whether these heroes are free, and their number, races and stars are as the order requires.</summary>
    private bool CanBeSent(OrderQuestInfo order, IReadOnlyCollection<int> heroIds)
    {
        var heroes = Player.Heroes.Data.Where(hero => heroIds.Contains(hero.HeroId)).ToArray();
        return heroIds.Count == order.HeroNum && heroes.Length == order.HeroNum
            && heroes.Count(hero => hero.Star >= order.Rank) >= order.RankNum
            && !State.Data.SelectMany(static other => other.HeroIds).Intersect(heroIds).Any()
            && heroes.Select(hero => Tables.Get<HeroInfoList>()._List[hero.HeroId].Race).Order().SequenceEqual(order.HeroRace.Order());
    }

    private void CollectRewards(MSG_REQUEST_TAKE_REWARD_ORDER request)
    {
        var reply = new MSG_RESP_TAKE_REWARD { Id = request.Id };
        var done = State.Data.Where(order => request.Id is _allOrders || order.Id == request.Id)
            .Where(order => order.StartTime >= 1 && order.StartTime + Orders[order.Id].TimeLimit <= Clock.Seconds).ToArray();
        if (done.Length == 0)
        {
            reply.RetCode = (int)Refusal.TooEarly;
            Send(reply);
            return;
        }
        Player.CountGoal(Goal.OrdersDone, done.Length);
        var rewardsByItem = done.SelectMany(order => Orders[order.Id].Reward).GroupBy(static reward => reward.ItemId);
        QuestReward[] gains = [.. rewardsByItem.Select(static rewards => new QuestReward { ItemId = rewards.Key, Num = rewards.Sum(static reward => reward.Num) })];
        Purse.Gain(gains);
        Purse.AddToMessage(gains, reply.ItemData, reply.ResourceData);
        foreach (var order in done)
        {
            State.Data.Remove(order);
            if (CountForPrestige(Orders[order.Id].Quality))
            {
                reply.PrestigeLevel = State.PrestigeLevel;
            }
        }
        reply.CompleteCount = State.CompleteCount;
        Send(reply);
        TellOrders(new() { RemoveIds = { done.Select(static order => order.Id) } });
        if (reply.PrestigeLevel != 0)
        {
            TellState(); // the client ignores a CompleteCount of 0 in the answer, but not in this message
        }
    }

    /// <summary>Counts a finished order towards the next prestige level. Returns whether that level is reached.</summary>
    private bool CountForPrestige(int quality)
    {
        // Num1 is the number of orders that the next level requires.
        if (RowOf(State.PrestigeLevel + 1) is not { } next || quality < next.QualityLimit || ++State.CompleteCount < next.Num1)
        {
            return false;
        }
        State.PrestigeLevel++;
        State.CompleteCount = 0;
        return true;
    }
}
