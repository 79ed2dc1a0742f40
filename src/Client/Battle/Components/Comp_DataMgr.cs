using BattleServerMsg;
using Vantor.Battle.Animations;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Components;

/// <summary>What is known of the battle under way.</summary>
public sealed partial class Comp_DataMgr
{
    public readonly Dictionary<string, EffectConfig> SettingConfigs = [];
    public TweenCurveLibrary? tweenCurveLib;
    public ulong battleID;
    public E_CombatType eCombatType;
    public E_Pattern ePattern;

    /// <summary>The battle's numbers for players, by their user ids.</summary>
    public readonly Dictionary<ulong, int> playerDics = [];

    /// <summary>Who stands where; a place without anyone has an empty entry.</summary>
    public readonly Dictionary<E_Direction, PlayerInfo> homeDics = [];

    /// <summary>What players did before the battle was here.</summary>
    public readonly List<ST_ACTION> st_Actions = [];

    /// <summary>The player of this device.</summary>
    public ulong ownerUID;

    /// <summary>Who has begun the battle.</summary>
    public ulong initiatorUID;

    public ulong targetUID;

    /// <summary>Milliseconds left.</summary>
    public long totalTime;

    /// <summary>Milliseconds for the battle, or for each of its rounds.</summary>
    public long roundTime;

    /// <summary>The one that is being fought, in battles that have some.</summary>
    public int round;
    public int randomSeed;

    /// <summary>Of the field, in cells.</summary>
    public (int x, int y) size;

    /// <summary>All logic frames below this one may run.</summary>
    public int serverFPS;

    /// <summary>The sides from which the target can be attacked: a bit each, by its direction.</summary>
    public int optionDir;
    public long defBossHp;

    /// <summary>Where the player has last asked his home to go.</summary>
    public int MoveDirection;

    /// <summary>1 once the battle has started.</summary>
    public short eBattleStatus;

    /// <summary>By the battle's number for the player, in the order in which they came.</summary>
    public readonly Dictionary<int, RoleData> roleDatas = [];

    /// <summary>Armies whose player isn't here yet.</summary>
    public readonly List<ArmyData> armyCache = [];
    public readonly List<RewardItem> items = [];
    public readonly List<RewardItem> resources = [];

    public Comp_DataMgr() => Reset();

    public BattleKind Kind => BattleKinds.Of(eCombatType);

    public void ChangeHomeDir(E_Direction from, E_Direction to) => (homeDics[from], homeDics[to]) = (homeDics[to], homeDics[from]);

    /// <summary>The look of a player's units: in the wilderness others are strangers.</summary>
    public int SkinOf(RoleData role) => Kind.IsInWilderness && role.userID != ownerUID ? 1 : 0;

    public RoleData? TryGetRoleData(ulong userId) => playerDics.TryGetValue(userId, out var player) ? roleDatas.GetValueOrDefault(player) : null;

    public E_CampSide GetCampSide(RoleData role)
    {
        if (role.eCampSide == E_CampSide.None)
        {
            role.eCampSide = role.userID == ownerUID ? E_CampSide.Player_Side
                : TryGetRoleData(ownerUID) is { } own && (role.camp == E_Camp.Reinforce || role.camp == own.camp) ? E_CampSide.Ally_Side
                : E_CampSide.Enemy_Side;
        }
        return role.eCampSide;
    }

    /// <summary>Makes room for the next battle. Who is who and whether it has started is told anew each time, and kept until then.</summary>
    public void Reset()
    {
        foreach (var role in roleDatas.Values)
        {
            role.ReturnModels();
        }
        SettingConfigs.Clear();
        st_Actions.Clear();
        playerDics.Clear();
        roleDatas.Clear();
        armyCache.Clear();
        items.Clear();
        resources.Clear();
        battleID = 0;
        eCombatType = E_CombatType.Editor;
        targetUID = 0;
        totalTime = 0;
        round = 1;
        randomSeed = 0;
        size = default;
        serverFPS = 0;
        optionDir = 0;
        defBossHp = 0;
        MoveDirection = 0;
        foreach (var direction in Enum.GetValues<E_Direction>())
        {
            homeDics[direction] = default;
        }
        tweenCurveLib = TweenCurveLibrary.Load();
    }
}
