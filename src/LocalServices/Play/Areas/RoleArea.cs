namespace Vantor.LocalServices;

/// <summary>The player's name and resources: renaming, and exchanging gems for other resources.</summary>
internal sealed class RoleArea : Area
{
    private const int _shortestName = 2;
    private const int _longestName = 14;

    private readonly Func<string, bool> _isTaken;

    public RoleArea(Session session, Func<string, bool> isTaken)
        : base(session)
    {
        _isTaken = isTaken;
        On<MSG_REQUEST_CHANGE_NAME_CHECK>(request => Send(new MSG_RESP_CHANGE_NAME_CHECK { RetCode = (int)CheckName(request.Name), Name = request.Name }));
        On<MSG_REQUEST_CHANGE_NAME>(request => Send(new MSG_RESP_CHANGE_NAME { RetCode = (int)Rename(request.Name), Name = Player.Role.Name }));
        On<MSG_REQUEST_RESOURCE_TRANSFER>(request => Send(new MSG_RESP_RESOURCE_TRANSFER { RetCode = (int)ExchangeGems(request) }));
    }

    /// <summary>Reasons to refuse a new name. Their numbers are sent to the client.</summary>
    private enum NameRefusal
    {
        None = 0,
        TooEarly = 2,
        NoCard = 3, // the player lacks the item that a new name costs
        IsTaken = 4,
        Forbidden = 5,
        Length = 6,
    }

    public override void Enter()
    {
        var role = Player.Role;
        role.LastChgNameTime = Clock.LimitToNow(role.LastChgNameTime); // may have been saved while the device's clock was ahead
        role.ResourcesStorageData.Clear();
        role.ResourcesStorageData.Add(Purse.StoredResources);
        role.ResourcesBuildData.Clear();
        role.ResourcesBuildData.Add(Island.ResourcesLeftInProducers);
        Send(role);
    }

    private NameRefusal CheckName(string name)
    {
        if (name.Trim().Length < _shortestName || name.Length > _longestName || !Names.HasVisibleCharacter(name))
        {
            return NameRefusal.Length;
        }
        if (!Names.HasOnlyAllowedCharacters(name))
        {
            return NameRefusal.Forbidden;
        }
        return _isTaken(name.Trim()) ? NameRefusal.IsTaken : NameRefusal.None;
    }

    private NameRefusal Rename(string name)
    {
        if (Player.Role.LastChgNameTime + (GlobalInfo.RenamingInterval * ServerClock.SecondsADay) > Clock.Seconds)
        {
            return NameRefusal.TooEarly;
        }
        if (CheckName(name) is not NameRefusal.None and var refusal)
        {
            return refusal;
        }
        if (!Purse.Pay(new QuestReward { ItemId = GlobalInfo.RenamingConsumption, Num = 1 }))
        {
            return NameRefusal.NoCard;
        }
        Player.Role.Name = name.Trim();
        Player.Role.LastChgNameTime = Clock.Seconds;
        return NameRefusal.None;
    }

    /// <summary>Exchanges gems for another resource, at a fixed rate.</summary>
    private Refusal ExchangeGems(MSG_REQUEST_RESOURCE_TRANSFER request)
    {
        var rate = Prices.GemRate((ResourceType)request.ToResourceType);
        if (rate == 0 || request.CostGemNum <= 0 || request.CostGemNum > int.MaxValue / rate)
        {
            return Refusal.Unspecified;
        }
        var gems = (int)request.CostGemNum;
        if (!Purse.Pay(ResourceType.RT_Gem, gems))
        {
            return Refusal.TooExpensive;
        }
        Purse.Gain((ResourceType)request.ToResourceType, gems * rate);
        return Refusal.None;
    }
}
