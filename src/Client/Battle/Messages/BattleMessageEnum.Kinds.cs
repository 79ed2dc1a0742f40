using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <content>The types of messages. If a sender needs an answer, the receiver gives it by calling <see cref="BaseMsgReference.resp"/>.</content>
public static partial class BattleMessageEnum
{
    /// <summary>Sent in every logic frame, before the battle rules compute it.</summary>
    public sealed class ActionFpsMsg : BaseMsgReference
    {
        /// <summary>Number of the logic frame.</summary>
        public int ActionFps;

        /// <summary>Length of the frame in milliseconds.</summary>
        public int SliceTime;

        /// <summary>Milliseconds that are left of the battle, or of its current round.</summary>
        public long TotalTime;
    }

    /// <summary>Sent when an army has entered the field, and when its health or energy changes.</summary>
    public sealed class ArmyGetHit : BaseMsgReference
    {
        /// <summary>The player's number in the battle.</summary>
        public int playerId;

        public int armyId;

        /// <summary>Health as a share of the maximum; -1 if it hasn't changed.</summary>
        public float Hp_FillAmount;

        /// <summary>Energy as a share of the maximum; -1 if it hasn't changed.</summary>
        public float Ep_FillAmount;
    }

    /// <summary>Sent when a scripted event happens in a dungeon, such as an entity that speaks.</summary>
    public sealed class BattleBevEvent : BaseMsgReference
    {
        public int dungeonID;

        /// <summary>Id in the table of battle events.</summary>
        public int EventID;

        /// <summary>Ids of the entities that have triggered the event.</summary>
        public int[] MarkID = [];
    }

    /// <summary>Sent when the battle is over, usually twice: with the result of the battle rules, then with the server's, which sets all fields.</summary>
    public sealed class BattleEnd : BaseMsgReference
    {
        /// <summary>0 for the result of the battle rules, 1 for the server's.</summary>
        public int source;

        /// <inheritdoc cref="Comp_DataMgr.targetUID"/>
        public ulong targetID;

        public E_CombatType eCombatType;

        /// <summary>Milliseconds that were left when the battle ended.</summary>
        public long battleTime;

        /// <summary>How the battle has ended, an <see cref="E_EndType"/>.</summary>
        public short endType;

        /// <summary>Whether the result is shown a little later, so that the player sees a core fall.</summary>
        public bool bWait;

        /// <summary>Number of players in the battle.</summary>
        public int participantCnt;

        /// <summary>Whether the battle was fought or replayed.</summary>
        public E_Pattern ePattern;

        /// <summary>
        /// The player's result: 0 for a defeat, 1 for a victory, 2 for a draw. Before the server has decided the battle, 1 means that the
        /// attacker has won.
        /// </summary>
        public int result;

        /// <summary>A value for the result screen; depends on the kind of battle, for example the points won or lost.</summary>
        public int exShowVal;

        public List<RewardItem> items = [];

        /// <summary>The resources that the player gets; the ids are types of resources.</summary>
        public List<RewardItem> resourceses = [];

        /// <summary>Army ids of the heroes of this device's player, even if the player was attacked.</summary>
        public List<int> atkHeroArmyIDs = [];

        /// <summary>Army ids of the attacked player's heroes. If this device's player was attacked, both lists are equal.</summary>
        public List<int> defHeroArmyIDs = [];

        /// <summary>
        /// The stage of the Homeland Defence, or the number of a newcomer's training battle. For a monster that must be defeated several times, the
        /// number of victories so far; 0 after the last victory.
        /// </summary>
        public int CheckPointID;

        /// <summary>
        /// A second value for the result screen. In the Homeland Defence, the number of rounds won. In battles for a reward box, the number of free slots
        /// for boxes. On the world map, 2 marks a monster that must be defeated several times.
        /// </summary>
        public int waveCount;

        /// <summary>Number of rounds won before this battle, in the Homeland Defence. After a reconnect, rounds of this battle can be included.</summary>
        public int lastRoundId;
    }

    /// <summary>Sent when the server ends the battle because the player hasn't started or joined it in time.</summary>
    public sealed class BattleException : BaseMsgReference
    {
        public BattleEndType eException;
    }

    /// <summary>Sent when the first player starts to fight.</summary>
    public sealed class BattleFieldStart : BaseMsgReference
    {
        public ulong battleId;
        public E_CombatType eCombatType;

        /// <inheritdoc cref="Comp_DataMgr.targetUID"/>
        public ulong targetID;
    }

    /// <summary>Sent when the players of a battle are known, or when the battle can't take place.</summary>
    public sealed class BattleLinkResult : BaseMsgReference
    {
        /// <summary>1 if the battle takes place, otherwise 0.</summary>
        public short eResult;

        /// <summary>The data of the battle; null if it doesn't take place.</summary>
        public Comp_DataMgr? comp_Data;
    }

    /// <summary>Sent before the battle, when an island has reached the side from which it attacks.</summary>
    public sealed class BattlePrepare_SelectDirOver : BaseMsgReference
    {
        /// <summary>Id of the island in the battle, which equals the number of its player.</summary>
        public int homeMarkID;
    }

    /// <summary>Sent when the player of this device starts to fight or returns to a running battle, and when a replay starts.</summary>
    public sealed class BattleStart : BaseMsgReference
    {
        public ulong battleId;
        public E_CombatType eCombatType;

        /// <inheritdoc cref="Comp_DataMgr.ownerUID"/>
        public ulong ownerUID;

        /// <inheritdoc cref="Comp_DataMgr.targetUID"/>
        public ulong targetUID;
    }

    /// <summary>Sent by behaviours and animations to announce an event by its name, such as "CoreBuildingDestroy".</summary>
    public sealed class BevMessage : BaseMsgReference
    {
        public string msgName = "";
    }

    /// <summary>Sent when the player looks for another opponent.</summary>
    public sealed class ChangeTarget : BaseMsgReference;

    /// <summary>Sent when the battle's controls have appeared, with the areas that they cover.</summary>
    public sealed class CreateBoundary : BaseMsgReference
    {
        public RectTransform[] rects = [];
    }

    /// <summary>Asks for an indicator that points to a hero outside of the screen. The receiver answers with its HeroIndicator component.</summary>
    public sealed class CreateIndicator : BaseMsgReference
    {
        /// <summary>Table id of the hero.</summary>
        public int tableID;

        /// <summary>Id of the hero in the battle.</summary>
        public int markID;
    }

    /// <summary>Sets the state of the battle's clock. Only sent to start it.</summary>
    public sealed class FrameStatusMsg : BaseMsgReference
    {
        /// <summary>The new state of the clock, an <see cref="E_CombatState"/>.</summary>
        public short Status;
    }

    /// <summary>Sent when one of the player's heroes attacks or uses a skill.</summary>
    public sealed class HeroSkillMsgToUI : BaseMsgReference
    {
        /// <summary>Id of the hero's army.</summary>
        public int armyID;

        /// <summary>0 for a basic attack, 1 for a skill.</summary>
        public short type;
    }

    /// <summary>Sent when two islands are about to collide, so that the camera can move there.</summary>
    public sealed class HomeCollideCamMove : BaseMsgReference
    {
        /// <summary>The player whose island moves.</summary>
        public ulong userID_A;

        /// <summary>The player whose island lies in the middle.</summary>
        public ulong userID_B;

        /// <summary>Where the moving island is now.</summary>
        public Vector3 fromPos;

        /// <summary>Where the moving island will stop.</summary>
        public Vector3 toPos;

        /// <summary>The point where the islands collide.</summary>
        public Vector3 collidePos;

        /// <summary>Duration of the movement in seconds.</summary>
        public float duration;
    }

    /// <summary>Sent when the next round of enemies begins, in the Homeland Defence.</summary>
    public sealed class HomeDefendRoundChanged : BaseMsgReference
    {
        /// <summary>Number of the new round, from 1.</summary>
        public int round;
    }

    /// <summary>
    /// Sent after <see cref="InitialReady"/>: at once, or when a live opponent has also loaded the battle. Also sent if the battle can't be loaded.
    /// </summary>
    public sealed class InitialOver : BaseMsgReference
    {
        /// <summary>
        /// 0 if the battle can't be loaded, 1 before its start, 2 if it is already running. Hides the base class's callback for answers, which this
        /// message doesn't need.
        /// </summary>
        public new int resp;

        /// <summary>Number of this device's player in the battle; -1 if the battle can't be loaded.</summary>
        public int ownPlayerId;

        /// <inheritdoc cref="Comp_DataMgr.targetUID"/>
        public ulong targetId;

        /// <summary>The kind of battle; -1 if the battle can't be loaded.</summary>
        public E_CombatType eCombatType;
    }

    /// <summary>Sent when this device has loaded the battle, and everything is on the field.</summary>
    public sealed class InitialReady : BaseMsgReference
    {
        /// <summary>1 before the start of the battle, 2 if it is already running. Hides the base class's callback for answers, as in InitialOver.</summary>
        public new int resp;

        /// <summary>Number of this device's player in the battle.</summary>
        public int ownPlayerId;

        /// <inheritdoc cref="Comp_DataMgr.targetUID"/>
        public ulong targetId;

        public E_CombatType eCombatType;
    }

    /// <summary>Asks the built-in server to start the battle. This server ignores the fields: the player always attacks from the left.</summary>
    public sealed class MSG_REQUEST_BATTLE_START : BaseMsgReference
    {
        /// <summary>The side from which the player attacks, an <see cref="E_Direction"/>.</summary>
        public short m_Dir;

        /// <summary>The logic frame in which the player's island sets out.</summary>
        public int m_Fps;

        /// <summary>Degrees by which the island is turned.</summary>
        public int m_Angle;
    }

    /// <summary>Asks the client's built-in server for a battle that presents the skills of heroes.</summary>
    public sealed class MSG_REQUEST_HEROSHOW : BaseMsgReference
    {
        public ulong[] m_ParticipantIDs = [];

        /// <summary>For each participant, the id of a row in the table of dungeons.</summary>
        public int[] m_DungeonIDs = [];
    }

    /// <summary>Asks the client's built-in server for a new player's first battle. The participants' units are those of dungeons.</summary>
    public sealed class MSG_REQUEST_NEWCOMERGUIDE : BaseMsgReference
    {
        public ulong[] m_ParticipantIDs = [];

        /// <summary>For each participant, the id of a row in the table of dungeons.</summary>
        public int[] m_DungeonIDs = [];
    }

    /// <summary>Asks the client's built-in server for a practice battle between two islands from the table of dungeons.</summary>
    public sealed class MSG_REQUEST_TRIAL : BaseMsgReference
    {
        public ulong m_InitiatorID;
        public ulong m_TargetorID;

        /// <summary>Id of the island from which the player attacks.</summary>
        public int m_ADungeonID;

        /// <summary>Id of the island that the player attacks.</summary>
        public int m_BDungeonID;
    }

    /// <summary>Sent when a further player has joined, besides the player of this device and the opponent.</summary>
    public sealed class NewPlayerIntoBattle : BaseMsgReference
    {
        /// <summary>User id of the player.</summary>
        public ulong uID;

        /// <summary>The player's number in the battle.</summary>
        public int pID;
    }

    /// <summary>Sent when the player has zoomed, and when a showdown starts.</summary>
    public sealed class OnCameraZoom : BaseMsgReference
    {
        /// <summary>The new height of the camera.</summary>
        public float posY;
    }

    /// <summary>Sent when a hero who has left the field can be sent into the battle again.</summary>
    public sealed class OnCardCDOver : BaseMsgReference
    {
        public int armyID;
        public E_CombatType eCombatType;

        /// <inheritdoc cref="Comp_DataMgr.targetUID"/>
        public ulong targetID;
    }

    /// <summary>Sent when a unit, such as a hero or a building, has entered the field.</summary>
    public sealed class OnEntityCreated : BaseMsgReference
    {
        public E_Entity eEntity;

        /// <summary>Id of the army to which the entity belongs.</summary>
        public int armyID;

        /// <summary>Id of the entity in the battle.</summary>
        public int markID;

        /// <summary>Id in the table of heroes or buildings.</summary>
        public int tableID;

        /// <summary>The player's number in the battle.</summary>
        public int playerID;
    }

    /// <summary>Sent when an entity has fallen.</summary>
    public sealed class OnEntityDead : BaseMsgReference
    {
        public E_Entity eEntity;

        /// <summary>Id of the army to which the entity belongs; 0 for none.</summary>
        public int armyID;

        /// <summary>Id of the entity in the battle.</summary>
        public int markID;

        /// <summary>Id in the table of heroes or buildings.</summary>
        public int tableID;
    }

    /// <summary>Sent when the card of a hero is selected or deselected.</summary>
    public sealed class OnHeroCardOperate : BaseMsgReference
    {
        public int tableId;
        public bool select;
    }

    /// <summary>Sent when two islands have collided, so that their heroes can fight.</summary>
    public sealed class OnHomesCollide : BaseMsgReference
    {
        /// <summary>Number of the player whose island has moved.</summary>
        public int playerID;

        public Vector3 colidePos;
        public E_CombatType eCombatType;
    }

    /// <summary>Sent when the player has dropped a hero on the field, or tapped a place for the selected hero.</summary>
    public sealed class OperationClientResult : BaseMsgReference
    {
        public int armyId;

        /// <summary>Whether the hero can land at the chosen place.</summary>
        public bool result;

        /// <summary>Where the hero lands; zero if the hero can't land.</summary>
        public Vector3 pos;
    }

    /// <summary>Sent when the battle rules have accepted or refused an action of any player.</summary>
    public sealed class OperationServerResult : BaseMsgReference
    {
        /// <summary>0 if the battle rules have accepted the action; otherwise the number of an error.</summary>
        public short eResult;

        public int armyId;

        /// <summary>What the player has done, a <see cref="BattleServerMsg.PLAYER_ACTION_TYPE"/>.</summary>
        public short eOpType;
    }

    /// <summary>Sent when a player's core has been destroyed.</summary>
    public sealed class PlayerDefeated : BaseMsgReference
    {
        public ulong userID;
    }

    /// <summary>Moves a player's island to the side from which to attack.</summary>
    public sealed class Prepare_SelectDir : BaseMsgReference
    {
        public ulong userID;

        /// <summary>The side, an <see cref="E_Direction"/>.</summary>
        public int dir;

        /// <summary>Called when the island has arrived, with its side and the degrees by which it is turned.</summary>
        public Action<short, int>? completedAction;
    }

    /// <summary>Sent when an island moves over the field. The receiver answers with the point where the islands collide.</summary>
    public sealed class RefreshMapData : BaseMsgReference
    {
        /// <summary>The player's number in the battle.</summary>
        public int playerId;

        /// <summary>How far the island moves, and in which direction.</summary>
        public Vector3 deltaPos;
    }

    /// <summary>Sent when the power of players, or the health of their cores, has changed.</summary>
    public sealed class RefreshPlayerInfo : BaseMsgReference
    {
        public Comp_DataMgr? comp_Data;
    }

    /// <summary>Sent when the sides that are free for an attack have changed.</summary>
    public sealed class Refresh_OptionalDirs : BaseMsgReference
    {
        /// <summary>The free sides as a bit mask: bit n stands for the <see cref="E_Direction"/> with the value n.</summary>
        public int optionalDir;
    }

    /// <summary>Sent when a hero has left the field, and can't be sent again for some time.</summary>
    public sealed class RevivoHeroCD : BaseMsgReference
    {
        /// <summary>The player's number in the battle.</summary>
        public int playerId;

        public int armyId;

        /// <summary>Seconds until the hero can be sent again.</summary>
        public float cdTime;

        /// <summary>Always 1, which means that the countdown begins.</summary>
        public int OnOff;
    }

    /// <summary>Sent for each building of an island that turns before the battle, when the building has reached its new place.</summary>
    public sealed class RotateOverOnlyForPrepare : BaseMsgReference
    {
        /// <summary>Id of the building in the battle.</summary>
        public int curMarkID;
    }

    /// <summary>Sent when the player filters the heroes by race.</summary>
    public sealed class SelectedRace : BaseMsgReference
    {
        /// <summary>Id of the race; 0 for all.</summary>
        public int raceID;
    }

    /// <summary>Sent when the player selects a hero's card or a place, or deselects a card, in the formation for the showdown.</summary>
    public sealed class SelectingChange : BaseMsgReference
    {
        /// <summary>1 for a card, 2 for a place.</summary>
        public short selectType;

        /// <summary>Index of the card or the place.</summary>
        public int index;

        public bool select;
    }

    /// <summary>Shows or hides an entity.</summary>
    public sealed class SetEntityVisible : BaseMsgReference
    {
        public int markID;

        /// <summary>The kind of entity, an <see cref="E_Entity"/>.</summary>
        public short eEntity;

        public bool visible;
    }

    /// <summary>Sent when a player's energy has changed. Players need energy to send heroes.</summary>
    public sealed class SummonEnergy : BaseMsgReference
    {
        /// <summary>The player's number in the battle.</summary>
        public int playerId;

        public int summonEnergy;
    }

    /// <summary>Sent when another player has left the battle.</summary>
    public sealed class TeammateExited : BaseMsgReference
    {
        public ulong battleID;
        public string nickName = "";
        public ulong userID;
    }
}
