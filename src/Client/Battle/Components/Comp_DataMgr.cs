using Vantor.Battle.Define;

namespace Vantor.Battle.Components;

/// <summary>What is known of the battle under way.</summary>
public sealed class Comp_DataMgr
{
    public ulong battleID;
    public E_CombatType eCombatType;
    public E_Pattern ePattern;

    /// <summary>The battle's numbers for players, by their user ids.</summary>
    public readonly Dictionary<ulong, int> playerDics = [];

    public readonly Dictionary<E_Direction, PlayerInfo> homeDics = [];

    /// <summary>By the battle's number for the player.</summary>
    public readonly Dictionary<int, RoleData> roleDatas = [];

    /// <summary>The player of this device.</summary>
    public ulong ownerUID;

    /// <summary>Who has begun the battle.</summary>
    public ulong initiatorUID;

    public ulong targetUID;

    /// <summary>The sides from which the target can be attacked: a bit each, by its direction.</summary>
    public int optionDir;

    public RoleData? TryGetRoleData(ulong userId) => playerDics.TryGetValue(userId, out var player) ? roleDatas.GetValueOrDefault(player) : null;

    public E_CampSide GetCampSide(RoleData role)
    {
        if (role.eCampSide == E_CampSide.None)
        {
            role.eCampSide = role.userID == ownerUID ? E_CampSide.Player_Side
                : role.camp == E_Camp.Reinforce || role.camp == TryGetRoleData(ownerUID)?.camp ? E_CampSide.Ally_Side
                : E_CampSide.Enemy_Side;
        }
        return role.eCampSide;
    }
}
