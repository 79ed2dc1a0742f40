using BuildingMsg;

namespace Vantor.LocalServices;

/// <summary>Collects what the island's buildings have produced.</summary>
internal sealed class HarvestArea : Area
{
    public HarvestArea(Session session)
        : base(session) => On<MSG_REQUEST_BUILD_RESOURCE_GET>(CollectResources);

    private void CollectResources(MSG_REQUEST_BUILD_RESOURCE_GET request)
    {
        var answer = new MSG_RESP_BUILD_RESOURCE_GET { BuildGetTm = Clock.Seconds };
        var takenFromBuildings = new List<INNER_BUILD_RESOURCE_GET>();
        answer.RetCode = (int)Island.Collect(request.IndexId, Purse, GuildBonusFor, takenFromBuildings, out var gainWithBonus);
        answer.ResourcesInfo.Add(takenFromBuildings);
        if (takenFromBuildings.Count > 0)
        {
            Player.Harvests++;
            Session.Passes.AddPointsForHarvestOrUpgrade();
        }
        Send(answer);
        Purse.Gain(gainWithBonus);
    }

    private int GuildBonusFor(ResourceType type) => BonusOf(type == ResourceType.RT_Gold ? GuildBonus.Gold : GuildBonus.Crystal);
}
