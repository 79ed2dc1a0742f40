namespace Vantor.Battle;

/// <summary>Why a battle has ended. The server uses the same values.</summary>
public enum BattleEndType
{
    Msg_Error_Battle_Defend_Win = 0,
    Msg_Error_Battle_Attack_Win = 1,
    Msg_Error_Battle_Timeout = 2,
    /// <summary>A player has left during the battle.</summary>
    Msg_Error_Battle_Player_Exit = 1000,
    /// <summary>The time for preparation was over before the battle had started.</summary>
    Msg_Error_Battle_Prepare_Timeout = 1001,
    /// <summary>A player has left before the battle had started, or hasn't joined it in time.</summary>
    Msg_Error_Battle_Player_Exit_Non_Start = 1002,
}
