using BuildingMsg;

namespace Vantor.LocalServices;

/// <summary>Collects what the mines and wells have produced.</summary>
internal sealed class HarvestArea : Area
{
    public HarvestArea(Session session)
        : base(session) => On<MSG_REQUEST_BUILD_RESOURCE_GET>(Collect);

    private void Collect(MSG_REQUEST_BUILD_RESOURCE_GET request)
    {
        var answer = new MSG_RESP_BUILD_RESOURCE_GET { BuildGetTm = Clock.Seconds };
        var collected = new List<INNER_BUILD_RESOURCE_GET>();
        answer.RetCode = (int)Home.Collect(request.IndexId, Purse, collected, out var gain);
        answer.ResourcesInfo.Add(collected);
        if (collected.Count > 0)
        {
            Player.Harvests++;
            Session.Passes.Work();
        }
        Send(answer);
        gain.Num += Bonus(gain);
        Purse.Gain(gain);
    }

    /// <summary>What the guild adds, as far as the storages have room.</summary>
    private int Bonus(QuestReward gain)
    {
        var isGold = gain.ItemId == -(int)ResourceType.RT_Gold;
        var room = Home.Capacity(-gain.ItemId) - Purse.Amount(gain.ItemId) - gain.Num;
        return (int)Math.Min(gain.Num * (long)BonusOf(isGold ? GuildBonus.Gold : GuildBonus.Crystal) / 100, Math.Max(room, 0));
    }
}
