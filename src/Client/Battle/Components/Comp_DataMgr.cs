using BattleServerMsg;
using Vantor.Battle.Animations;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Components;

/// <summary>The data of the current battle.</summary>
public sealed partial class Comp_DataMgr
{
    /// <summary>Settings for battles from the animation table, by name. <see cref="Utility.GetNumberValue"/> reads their values.</summary>
    public readonly Dictionary<string, EffectConfig> SettingConfigs = [];

    public TweenCurveLibrary? tweenCurveLib;
    public ulong battleID;
    public E_CombatType eCombatType;

    /// <summary>Whether the battle is fought or replayed.</summary>
    public E_Pattern ePattern;

    /// <summary>The players' numbers in the battle, by user id.</summary>
    public readonly Dictionary<ulong, int> playerDics = [];

    /// <summary>The player on each side of the field. Sides without a player have an empty entry.</summary>
    public readonly Dictionary<E_Direction, PlayerInfo> homeDics = [];

    /// <summary>Actions that players have done before the battle was created on this device.</summary>
    public readonly List<ST_ACTION> st_Actions = [];

    /// <summary>User id of the local player. In a replay of a battle between others, that of the attacker.</summary>
    public ulong ownerUID;

    /// <summary>User id of the attacker; if there are several, of the first.</summary>
    public ulong initiatorUID;

    /// <summary>User id of the player who is attacked. If no player is attacked, the id of the island in the table of dungeons.</summary>
    public ulong targetUID;

    /// <summary>Milliseconds that are left of the battle, or of its current round.</summary>
    public long totalTime;

    /// <summary>Milliseconds for the battle, or for each of its rounds.</summary>
    public long roundTime;

    /// <summary>Number of the current round, from 1, if the battle has rounds.</summary>
    public int round;
    public int randomSeed;

    /// <summary>Size of the field in cells.</summary>
    public (int x, int y) size;

    /// <summary>The server has confirmed all logic frames below this number, so that they can run.</summary>
    public int serverFPS;

    /// <summary>Bit mask of the sides from which the target can be attacked; the bits are numbered like <see cref="E_Direction"/>.</summary>
    public int optionDir;

    /// <summary>Health of the defender's core after earlier battles; 0 if the core is undamaged. The code calls the core "boss".</summary>
    public long defBossHp;

    /// <summary>The side of the field to which a player last moved an island, as an <see cref="E_Direction"/>. Nothing reads this value yet.</summary>
    public int MoveDirection;

    /// <summary>1 once the battle has started, before that 0.</summary>
    public short eBattleStatus;

    /// <summary>The players by their number in the battle.</summary>
    public readonly Dictionary<int, RoleData> roleDatas = [];

    /// <summary>Armies whose player hasn't entered yet. An army is a hero with any soldiers, or a single building.</summary>
    public readonly List<ArmyData> armyCache = [];

    /// <summary>The items that the player gets after the battle.</summary>
    public readonly List<RewardItem> items = [];

    /// <summary>The resources, such as gold, that the player gets after the battle.</summary>
    public readonly List<RewardItem> resources = [];

    public Comp_DataMgr() => Reset();

    public BattleKind Kind => BattleKinds.Of(eCombatType);

    /// <summary>Exchanges the players of two sides.</summary>
    public void ChangeHomeDir(E_Direction from, E_Direction to) => (homeDics[from], homeDics[to]) = (homeDics[to], homeDics[from]);

    /// <summary>Returns the look of a player's models: 1 for the wild look of enemies in the expedition, else 0.</summary>
    public int LookOf(RoleData role) => Kind.IsExpedition && role.userID != ownerUID ? 1 : 0;

    public RoleData? TryGetRoleData(ulong userId) => playerDics.TryGetValue(userId, out var player) ? roleDatas.GetValueOrDefault(player) : null;

    /// <summary>Returns whether a player is the local player, an ally or an enemy.</summary>
    public E_CampSide GetCampSide(RoleData role)
    {
        if (role.eCampSide == E_CampSide.None)
        {
            var isAlly = TryGetRoleData(ownerUID) is { } own && (role.camp == E_Camp.Reinforce || role.camp == own.camp);
            role.eCampSide = isAlly ? E_CampSide.Ally_Side : E_CampSide.Enemy_Side;
            if (role.userID == ownerUID)
            {
                role.eCampSide = E_CampSide.Player_Side;
            }
        }
        return role.eCampSide;
    }

    /// <summary>Clears the data for the next battle. Some fields, such as <see cref="ownerUID"/>, keep their values until a battle sets them.</summary>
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
