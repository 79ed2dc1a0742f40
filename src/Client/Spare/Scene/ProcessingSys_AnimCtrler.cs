namespace Vantor.Battle.Processing;

/// <summary>Processes delays like its base class, as a separate system for worlds in which animations have delays of their own.</summary>
public sealed class ProcessingSys_AnimCtrler : ProcessingSys_Delay;
