using Vantor.Battle.Components;
using Vantor.Battle.Define;

namespace Vantor.Battle;

/// <content>The messages.</content>
public static partial class BattleMessageEnum
{
    /// <summary>The players of a battle are known.</summary>
    public sealed class BattleLinkResult : BaseMsgReference
    {
        public Comp_DataMgr comp_Data = null!;
    }

    /// <summary>The battle has been loaded, or not.</summary>
    public sealed class InitialOver : BaseMsgReference
    {
        /// <summary>0 when all went well.</summary>
        public new int resp;
    }

    /// <summary>Everything stands on the field, and the curtain may rise.</summary>
    public sealed class InitialReady : BaseMsgReference
    {
        /// <summary>0 when nothing is ready.</summary>
        public new int resp;
        public E_CombatType eCombatType;
    }

    public sealed class BattleStart : BaseMsgReference;

    /// <summary>Another opponent is wanted.</summary>
    public sealed class ChangeTarget : BaseMsgReference;

    /// <summary>The player is ready, in a battle that the game plays with itself.</summary>
    public sealed class MSG_REQUEST_BATTLE_START : BaseMsgReference
    {
        public short m_Dir;
        public int m_Angle;
    }

    /// <summary>A hero's card was chosen, or put back.</summary>
    public sealed class OnHeroCardOperate : BaseMsgReference
    {
        public int tableId;
        public bool select;
    }

    public sealed class OnEntityDead : BaseMsgReference
    {
        public E_Entity eEntity;
        public int markID;
    }

    public sealed class PlayerDefeated : BaseMsgReference
    {
        public ulong userID;
    }

    /// <summary>The next enemies come.</summary>
    public sealed class HomeDefendRoundChanged : BaseMsgReference
    {
        public int round;
    }

    /// <summary>A home moves over the field. The answer is the point where it meets another.</summary>
    public sealed class RefreshMapData : BaseMsgReference
    {
        public int playerId;
        public Vector3 deltaPos;
    }

    /// <summary>The player has chosen from where to attack. His home turns there; then the action is called with side and angle.</summary>
    public sealed class Prepare_SelectDir : BaseMsgReference
    {
        public ulong userID;
        public int dir;
        public Action<short, int>? completedAction;
    }

    /// <summary>The camera has come nearer or gone away.</summary>
    public sealed class OnCameraZoom : BaseMsgReference
    {
        public float posY;
    }
}
