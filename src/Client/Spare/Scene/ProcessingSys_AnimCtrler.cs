namespace Vantor.Battle.Processing;

/// <summary>Waits like its base, for worlds in which animations wait by themselves.</summary>
public sealed class ProcessingSys_AnimCtrler : ProcessingSys_Delay;
