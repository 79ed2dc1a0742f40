using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <content>The types of messages.</content>
public static partial class BattleMessageEnum
{
    /// <summary>Sent in every logic frame.</summary>
    public sealed class ActionFpsMsg : BaseMsgReference
    {
        public int ActionFps;
        public int SliceTime;
        public long TotalTime;
    }

    /// <summary>Sent when the health or energy of an army changes. Both are shares of the maximum; -1 for a value that hasn't changed.</summary>
    public sealed class ArmyGetHit : BaseMsgReference
    {
        public int playerId;
        public int armyId;
        public float Hp_FillAmount;
        public float Ep_FillAmount;
    }

    /// <summary>Sent when a scripted event happens in a dungeon, such as an entity that speaks.</summary>
    public sealed class BattleBevEvent : BaseMsgReference
    {
        public int dungeonID;
        public int EventID;
        public int[] MarkID = [];
    }

    /// <summary>Sent twice when the battle is over: first with the result of the battle rules, then, with source 1, with the server's.</summary>
    public sealed class BattleEnd : BaseMsgReference
    {
        public int source;
        public ulong targetID;
        public E_CombatType eCombatType;
        public long battleTime;
        public short endType;
        public bool bWait;
        public int participantCnt;
        public E_Pattern ePattern;
        public int result;
        public int exShowVal;
        public List<RewardItem> items = [];
        public List<RewardItem> resourceses = [];
        public List<int> atkHeroArmyIDs = [];
        public List<int> defHeroArmyIDs = [];
        public int CheckPointID;
        public int waveCount;

        /// <summary>Number of rounds that the player had already won before this battle, in the homeland defence.</summary>
        public int lastRoundId;
    }

    /// <summary>Sent when the battle ends before it has begun.</summary>
    public sealed class BattleException : BaseMsgReference
    {
        public BattleEndType eException;
    }

    /// <summary>Sent when the first player starts to fight.</summary>
    public sealed class BattleFieldStart : BaseMsgReference
    {
        public ulong battleId;
        public E_CombatType eCombatType;
        public ulong targetID;
    }

    /// <summary>Sent when the players of a battle are known. If the battle can't take place, the result is 0 and there is no data.</summary>
    public sealed class BattleLinkResult : BaseMsgReference
    {
        public short eResult;
        public Comp_DataMgr? comp_Data;
    }

    /// <summary>Sent before the battle, when an island has reached the side from which it attacks.</summary>
    public sealed class BattlePrepare_SelectDirOver : BaseMsgReference
    {
        public int homeMarkID;
    }

    /// <summary>Sent when the player of this device starts to fight.</summary>
    public sealed class BattleStart : BaseMsgReference
    {
        public ulong battleId;
        public E_CombatType eCombatType;
        public ulong ownerUID;
        public ulong targetUID;
    }

    /// <summary>Sent by behaviours and animations to announce an event by its name, such as "CoreBuildingDestroy".</summary>
    public sealed class BevMessage : BaseMsgReference
    {
        public string msgName = "";
    }

    /// <summary>Sent when the player looks for another opponent.</summary>
    public sealed class ChangeTarget : BaseMsgReference;

    /// <summary>Sent with the panels that must not be covered by signs. These signs point to heroes outside of the screen.</summary>
    public sealed class CreateBoundary : BaseMsgReference
    {
        public RectTransform[] rects = [];
    }

    /// <summary>Asks for a sign that points to a hero outside of the screen. The answer is a HeroIndicator.</summary>
    public sealed class CreateIndicator : BaseMsgReference
    {
        public int tableID;
        public int markID;
    }

    /// <summary>Starts or stops the battle's clock. The status is an E_CombatState.</summary>
    public sealed class FrameStatusMsg : BaseMsgReference
    {
        public short Status;
    }

    /// <summary>Sent when one of the player's heroes uses a skill.</summary>
    public sealed class HeroSkillMsgToUI : BaseMsgReference
    {
        public int armyID;
        public short type;
    }

    /// <summary>Sent when two islands are about to collide, so that the camera can move there.</summary>
    public sealed class HomeCollideCamMove : BaseMsgReference
    {
        public ulong userID_A;
        public ulong userID_B;
        public Vector3 fromPos;
        public Vector3 toPos;
        public Vector3 collidePos;
        public float duration;
    }

    /// <summary>Sent when the next round of enemies begins, in the homeland defence.</summary>
    public sealed class HomeDefendRoundChanged : BaseMsgReference
    {
        public int round;
    }

    /// <summary>Sent when the battle has been loaded; resp is 0 if it can't be loaded.</summary>
    public sealed class InitialOver : BaseMsgReference
    {
        public new int resp;
        public int ownPlayerId;
        public ulong targetId;
        public E_CombatType eCombatType;
    }

    /// <summary>Sent when everything is on the field and the field can be shown.</summary>
    public sealed class InitialReady : BaseMsgReference
    {
        public new int resp;
        public int ownPlayerId;
        public ulong targetId;
        public E_CombatType eCombatType;
    }

    /// <summary>Asks the built-in server to start the battle.</summary>
    public sealed class MSG_REQUEST_BATTLE_START : BaseMsgReference
    {
        public short m_Dir;
        public int m_Fps;
        public int m_Angle;
    }

    /// <summary>Asks the built-in server for a battle between heroes. Each participant has a dungeon.</summary>
    public sealed class MSG_REQUEST_HEROSHOW : BaseMsgReference
    {
        public ulong[] m_ParticipantIDs = [];
        public int[] m_DungeonIDs = [];
    }

    public sealed class MSG_REQUEST_NEWCOMERGUIDE : BaseMsgReference
    {
        public ulong[] m_ParticipantIDs = [];
        public int[] m_DungeonIDs = [];
    }

    public sealed class MSG_REQUEST_TRIAL : BaseMsgReference
    {
        public ulong m_InitiatorID;
        public ulong m_TargetorID;
        public int m_ADungeonID;
        public int m_BDungeonID;
    }

    /// <summary>Sent when a further player has joined, besides the player of this device and the opponent.</summary>
    public sealed class NewPlayerIntoBattle : BaseMsgReference
    {
        public ulong uID;
        public int pID;
    }

    /// <summary>Sent when the height of the camera has changed.</summary>
    public sealed class OnCameraZoom : BaseMsgReference
    {
        public float posY;
    }

    /// <summary>Sent when a fallen hero can be sent into the battle again.</summary>
    public sealed class OnCardCDOver : BaseMsgReference
    {
        public int armyID;
        public E_CombatType eCombatType;
        public ulong targetID;
    }

    public sealed class OnEntityCreated : BaseMsgReference
    {
        public E_Entity eEntity;
        public int armyID;
        public int markID;
        public int tableID;
        public int playerID;
    }

    public sealed class OnEntityDead : BaseMsgReference
    {
        public E_Entity eEntity;
        public int armyID;
        public int markID;
        public int tableID;
    }

    /// <summary>Sent when the card of a hero is selected or deselected.</summary>
    public sealed class OnHeroCardOperate : BaseMsgReference
    {
        public int tableId;
        public bool select;
    }

    public sealed class OnHomesCollide : BaseMsgReference
    {
        public int playerID;
        public Vector3 colidePos;
        public E_CombatType eCombatType;
    }

    /// <summary>Sent when the player has dropped a hero on the field, with whether the hero can land there.</summary>
    public sealed class OperationClientResult : BaseMsgReference
    {
        public int armyId;
        public bool result;
        public Vector3 pos;
    }

    /// <summary>Sent when the battle rules have accepted or refused an action of the player; the result is 0 if they have accepted it.</summary>
    public sealed class OperationServerResult : BaseMsgReference
    {
        public short eResult;
        public int armyId;
        public short eOpType;
    }

    public sealed class PlayerDefeated : BaseMsgReference
    {
        public ulong userID;
    }

    /// <summary>Sent when a player has chosen a side. The island moves there; then the action is called with the side and the angle.</summary>
    public sealed class Prepare_SelectDir : BaseMsgReference
    {
        public ulong userID;
        public int dir;
        public Action<short, int>? completedAction;
    }

    /// <summary>Sent when an island moves over the field. The answer is the point where it collides with the other island.</summary>
    public sealed class RefreshMapData : BaseMsgReference
    {
        public int playerId;
        public Vector3 deltaPos;
    }

    public sealed class RefreshPlayerInfo : BaseMsgReference
    {
        public Comp_DataMgr? comp_Data;
    }

    /// <summary>Sent when the sides that are free for an attack have changed.</summary>
    public sealed class Refresh_OptionalDirs : BaseMsgReference
    {
        public int optionalDir;
    }

    /// <summary>Sent when a hero has fallen, with the seconds until the hero can be sent again.</summary>
    public sealed class RevivoHeroCD : BaseMsgReference
    {
        public int playerId;
        public int armyId;
        public float cdTime;
        public int OnOff;
    }

    public sealed class RotateOverOnlyForPrepare : BaseMsgReference
    {
        public int curMarkID;
    }

    /// <summary>Sent when the player filters the heroes by race; 0 for all races.</summary>
    public sealed class SelectedRace : BaseMsgReference
    {
        public int raceID;
    }

    public sealed class SelectingChange : BaseMsgReference
    {
        public short selectType;
        public int index;
        public bool select;
    }

    public sealed class SetEntityVisible : BaseMsgReference
    {
        public int markID;
        public short eEntity;
        public bool visible;
    }

    public sealed class SummonEnergy : BaseMsgReference
    {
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
