namespace Vantor.Battle.Processing;

/// <summary>A second name for <see cref="ProcessingSys_Delay"/>, which delays actions in battles.</summary>
public sealed class ProcessingSys_AnimCtrler : ProcessingSys_Delay;
