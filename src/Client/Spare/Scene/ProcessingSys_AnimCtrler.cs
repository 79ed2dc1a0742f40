namespace Vantor.Battle.Processing;

/// <summary>Processes the delays of battle actions, exactly like its base class. Battles use the base class instead.</summary>
public sealed class ProcessingSys_AnimCtrler : ProcessingSys_Delay;
