using BuildingMsg;

namespace Vantor.LocalServices;

/// <summary>
/// Constructs and upgrades buildings. The build queue upgrades them one by one. The player can also pay with building cards to upgrade all buildings of a
/// kind at once.
/// </summary>
internal sealed class ConstructionArea : Area
{
    /// <summary>Value of <c>IndexId</c> in requests for a new building.</summary>
    private const int _newBuildingIndex = -1;

    /// <summary>Flag of requests that finish or shorten an upgrade.</summary>
    private const int _speedUpFlag = 1;

    public ConstructionArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_CREATEBUILD>(CreateBuilding);
        On<MSG_REQUEST_CANCELBUILD>(CancelConstruction);
        On<MSG_REQUEST_BUILD_CREATE_COMPLETE>(_ => CompleteUpgrades());
        On<MSG_REQUEST_BUILD_LEVEL_UP>(UpgradeKind);
    }

    /// <summary>Raised when an upgrade has begun, with its building.</summary>
    public event Action<PlacedBuilding>? UpgradeBegan;

    /// <summary>Shortens an upgrade when a friend helps. Returns false if the upgrade is over, or the player can finish it for free.</summary>
    public bool Shorten(PlacedBuilding building, long seconds)
    {
        if (!Island.Shorten(building, seconds))
        {
            return false;
        }
        CompleteUpgrades();
        Send(Describe(building, Refusal.None));
        return true;
    }

    /// <summary>Rewards the player for upgrades that have ended, also for those that ended while the player was away.</summary>
    public void RewardUpgrades(List<PlacedBuilding> upgraded)
    {
        if (upgraded.Count == 0)
        {
            return;
        }
        GainExperience("ExpForLevel", upgraded.Sum(building => building.Level + 1)); // levels count from 0
        upgraded.ForEach(_ => Session.Passes.AddPointsForHarvestOrUpgrade());
        Player.CountGoal(Goal.BuildingUpgrades, upgraded.Count);
        SendPower();
        if (upgraded.Contains(Island.Core))
        {
            Session.Offers.OfferGifts(TrigerType.CoreLvUpgrade, Island.Core.Level + 1);
        }
    }

    /// <summary>Places a new building, or begins, shortens or finishes an upgrade.</summary>
    private void CreateBuilding(MSG_REQUEST_CREATEBUILD request)
    {
        if (request.IndexId == _newBuildingIndex)
        {
            Place(request);
            return;
        }
        CompleteUpgrades();
        if (Island.Find(request.IndexId) is not { } building)
        {
            Send(new MSG_RESP_CREATEBUILD { RetCode = (int)Refusal.Unspecified, IndexId = request.IndexId });
            return;
        }
        var isNewUpgrade = request.Flag != _speedUpFlag;
        var refusal = (isNewUpgrade, request.ItemData) switch
        {
            (true, _) => Island.StartUpgrade(building, Purse),
            (false, null) => Island.SpeedUp(building, Purse), // for gems
            (false, var item) => Island.SpeedUp(building, (int)item.ItemId, (int)item.Count, Purse),
        };
        var hasBegun = isNewUpgrade && refusal == Refusal.None;
        if (hasBegun)
        {
            var speed = BonusOf(GuildBonus.ConstructionSpeed); // in percent: a speed of 25 shortens the time by a fifth
            Island.Shorten(building, (building.DoneAt - Clock.Seconds) * speed / (100 + speed));
        }
        CompleteUpgrades();
        Send(Describe(building, refusal));
        if (hasBegun)
        {
            UpgradeBegan?.Invoke(building);
        }
    }

    private void Place(MSG_REQUEST_CREATEBUILD request)
    {
        var refusal = Island.Place(request.BuildingId, (int)request.PosX, (int)request.PosY, out var placed);
        if (refusal != Refusal.None)
        {
            placed.Level = -1; // tells the client to remove the building that the player is placing
        }
        Send(Describe(placed, refusal));
        if (refusal == Refusal.None && Island.UpdateBuildingRecord(placed)) // the island has more buildings of this kind than ever before
        {
            GainExperience("ExpForPlacing", 1);
        }
        SendPower();
    }

    private void CancelConstruction(MSG_REQUEST_CANCELBUILD request)
    {
        CompleteUpgrades();
        if (Island.Find(request.IndexId) is not { } building)
        {
            Send(new MSG_RESP_CANCELBUILD { RetCode = (int)Refusal.Unspecified, IndexId = request.IndexId });
            return;
        }
        var hasEnded = building.DoneAt == 0;
        Island.CancelUpgrade(building, Purse); // does nothing if the upgrade has ended
        Send(new MSG_RESP_CANCELBUILD { IndexId = request.IndexId });
        if (hasEnded) // too late to cancel, so the client must be told the new level
        {
            Send(Describe(building, Refusal.None));
        }
    }

    /// <summary>Upgrades all buildings of a kind. This costs building cards.</summary>
    private void UpgradeKind(MSG_REQUEST_BUILD_LEVEL_UP request)
    {
        var refusal = Island.UpgradeKind(request.Id, Purse);
        var level = Player.UnlockedBuildings.Data.TryGetValue(request.Id, out var known) ? known : 0;
        Send(new MSG_RESP_BUILD_LEVEL_UP { RetCode = (int)refusal, Id = request.Id, Lv = level });
        if (refusal == Refusal.None)
        {
            Player.CountGoal(Goal.BuildingUpgrades);
            GainExperience("ExpForLevel", level + 1);
            Session.Passes.AddPointsForHarvestOrUpgrade();
        }
        SendPower();
    }

    /// <summary>Gives the player experience: the value of a parameter from the design tables, multiplied by a number.</summary>
    private void GainExperience(string parameter, int factor) =>
        Purse.Gain(ResourceType.RT_AccountExp, int.Parse(Tables.GetParameters("Progress")[parameter]) * factor * (100 + BonusOf(GuildBonus.Experience)) / 100);

    /// <summary>Completes the upgrades that are due. The client also completes them by itself, when its countdown ends.</summary>
    public void CompleteUpgrades()
    {
        var done = Island.CompleteUpgrades();
        if (done.Count > 0)
        {
            // Hero camps and some other buildings always have the level of the core.
            Island.RaiseBuildingsToCoreLevel().ForEach(building => Send(Describe(building, Refusal.None)));
            Send(Player.UnlockedBuildings); // the levels that new buildings get
            RewardUpgrades(done);
        }
    }

    private MSG_RESP_CREATEBUILD Describe(PlacedBuilding building, Refusal refusal) => new()
    {
        RetCode = (int)refusal,
        IndexId = building.IndexId,
        BuildingId = building.BuildingId,
        LevelId = building.Level,
        NeedTime = (int)Math.Max(0, building.DoneAt - Clock.Seconds),
        PosX = (uint)building.X,
        PosY = (uint)building.Y,
    };
}
