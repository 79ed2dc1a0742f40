using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <content>The messages.</content>
public static partial class BattleMessageEnum
{
    /// <summary>A logic frame has run.</summary>
    public sealed class ActionFpsMsg : BaseMsgReference
    {
        public int ActionFps;
        public int SliceTime;
        public long TotalTime;
    }

    /// <summary>What an army has left, as shares of the whole; -1 for what hasn't changed.</summary>
    public sealed class ArmyGetHit : BaseMsgReference
    {
        public int playerId;
        public int armyId;
        public float Hp_FillAmount;
        public float Ep_FillAmount;
    }

    /// <summary>Something is said or shown in a dungeon.</summary>
    public sealed class BattleBevEvent : BaseMsgReference
    {
        public int dungeonID;
        public int EventID;
        public int[] MarkID = [];
    }

    /// <summary>The battle is over.</summary>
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

        /// <summary>The rounds that the player had held before, where he defends himself.</summary>
        public int lastRoundId;
    }

    /// <summary>The battle has ended before it began.</summary>
    public sealed class BattleException : BaseMsgReference
    {
        public BattleEndType eException;
    }

    /// <summary>The first player fights.</summary>
    public sealed class BattleFieldStart : BaseMsgReference
    {
        public ulong battleId;
        public E_CombatType eCombatType;
        public ulong targetID;
    }

    /// <summary>The players of a battle are known, or it can't be had.</summary>
    public sealed class BattleLinkResult : BaseMsgReference
    {
        public short eResult;
        public Comp_DataMgr? comp_Data;
    }

    /// <summary>A home has come to the side from which it attacks.</summary>
    public sealed class BattlePrepare_SelectDirOver : BaseMsgReference
    {
        public int homeMarkID;
    }

    /// <summary>The player of this device fights.</summary>
    public sealed class BattleStart : BaseMsgReference
    {
        public ulong battleId;
        public E_CombatType eCombatType;
        public ulong ownerUID;
        public ulong targetUID;
    }

    /// <summary>A word of a behaviour.</summary>
    public sealed class BevMessage : BaseMsgReference
    {
        public string msgName = "";
    }

    /// <summary>Another opponent is wanted.</summary>
    public sealed class ChangeTarget : BaseMsgReference;

    /// <summary>The parts of the interface that stay free.</summary>
    public sealed class CreateBoundary : BaseMsgReference
    {
        public RectTransform[] rects = [];
    }

    /// <summary>Someone has left the screen. The answer is the sign that points to him.</summary>
    public sealed class CreateIndicator : BaseMsgReference
    {
        public int tableID;
        public int markID;
    }

    /// <summary>The clock is to go, or to stand.</summary>
    public sealed class FrameStatusMsg : BaseMsgReference
    {
        public short Status;
    }

    /// <summary>A hero of the player uses a skill.</summary>
    public sealed class HeroSkillMsgToUI : BaseMsgReference
    {
        public int armyID;
        public short type;
    }

    /// <summary>Two homes are about to meet.</summary>
    public sealed class HomeCollideCamMove : BaseMsgReference
    {
        public ulong userID_A;
        public ulong userID_B;
        public Vector3 fromPos;
        public Vector3 toPos;
        public Vector3 collidePos;
        public float duration;
    }

    /// <summary>The next enemies come.</summary>
    public sealed class HomeDefendRoundChanged : BaseMsgReference
    {
        public int round;
    }

    /// <summary>The battle has been loaded, or not.</summary>
    public sealed class InitialOver : BaseMsgReference
    {
        public new int resp;
        public int ownPlayerId;
        public ulong targetId;
        public E_CombatType eCombatType;
    }

    /// <summary>Everything stands on the field, and the curtain may rise.</summary>
    public sealed class InitialReady : BaseMsgReference
    {
        public new int resp;
        public int ownPlayerId;
        public ulong targetId;
        public E_CombatType eCombatType;
    }

    /// <summary>The player is ready, in a battle that the game plays with itself.</summary>
    public sealed class MSG_REQUEST_BATTLE_START : BaseMsgReference
    {
        public short m_Dir;
        public int m_Fps;
        public int m_Angle;
    }

    /// <summary>A battle that the game plays with itself, with a dungeon for each who takes part.</summary>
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

    /// <summary>A third player has joined.</summary>
    public sealed class NewPlayerIntoBattle : BaseMsgReference
    {
        public ulong uID;
        public int pID;
    }

    /// <summary>The camera has come nearer or gone away.</summary>
    public sealed class OnCameraZoom : BaseMsgReference
    {
        public float posY;
    }

    /// <summary>A fallen hero can come again.</summary>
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

    /// <summary>A hero's card was chosen, or put back.</summary>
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

    /// <summary>Whether a hero can be let go at this point.</summary>
    public sealed class OperationClientResult : BaseMsgReference
    {
        public int armyId;
        public bool result;
        public Vector3 pos;
    }

    /// <summary>Whether the battle has taken what the player did.</summary>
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

    /// <summary>A player has chosen from where to attack. His home goes there; then the action is called with side and angle.</summary>
    public sealed class Prepare_SelectDir : BaseMsgReference
    {
        public ulong userID;
        public int dir;
        public Action<short, int>? completedAction;
    }

    /// <summary>A home moves over the field. The answer is the point where it meets another.</summary>
    public sealed class RefreshMapData : BaseMsgReference
    {
        public int playerId;
        public Vector3 deltaPos;
    }

    public sealed class RefreshPlayerInfo : BaseMsgReference
    {
        public Comp_DataMgr? comp_Data;
    }

    /// <summary>The sides that are free have changed.</summary>
    public sealed class Refresh_OptionalDirs : BaseMsgReference
    {
        public int optionalDir;
    }

    /// <summary>A fallen hero can come back in a while.</summary>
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

    /// <summary>Only heroes of this race are wanted; 0 for all.</summary>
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

    /// <summary>Another player has left the battle.</summary>
    public sealed class TeammateExited : BaseMsgReference
    {
        public ulong battleID;
        public string nickName = "";
        public ulong userID;
    }
}
