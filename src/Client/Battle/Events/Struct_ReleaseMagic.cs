namespace Vantor.Battle.Components.Events;

/// <summary>An action that shows a player's spell. Not used yet, because the battle rules have no spells.</summary>
public struct Struct_ReleaseMagic : IBattleAction
{
    /// <summary>Number of the player who casts the spell.</summary>
    public int markId;

    /// <summary>Id of the skill whose animations and effects are shown for the spell.</summary>
    public int skillId;

    /// <summary>Always two positions. A spell that moves begins at the first one, any other spell strikes at the second one.</summary>
    public Vector3[]? positions;

    /// <summary>An <see cref="E_Direction"/>; only used by spells that move.</summary>
    public int direction;

    /// <summary>Not used.</summary>
    public float duration;

    /// <summary>The kind of spell, not a number of positions: 1 strikes a point, 2 moves in a <see cref="direction"/>.</summary>
    public int posCnt;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_ReleaseMagic"/> actions that begin together.</summary>
public sealed class CompEvent_ReleaseMagic : CompEvent<Struct_ReleaseMagic>;

/// <summary>A <see cref="Struct_ReleaseMagic"/> action that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
/// <param name="id">Number of the player who casts the spell.</param>
public sealed class TriggerData_ReleaseMagic(int id, int beginFps, int endFps, Struct_ReleaseMagic data)
    : TriggerData<CompEvent_ReleaseMagic, Struct_ReleaseMagic>(E_Action.ReleaseMagic, id, beginFps, endFps, data);
