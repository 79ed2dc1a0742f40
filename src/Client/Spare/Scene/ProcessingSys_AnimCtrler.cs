namespace Vantor.Battle.Processing;

/// <summary>
/// Ends the waiting times of battle actions, exactly like <see cref="ProcessingSys_Delay"/>. Battles use only that class, so nothing runs this one yet.
/// </summary>
public sealed class ProcessingSys_AnimCtrler : ProcessingSys_Delay;
