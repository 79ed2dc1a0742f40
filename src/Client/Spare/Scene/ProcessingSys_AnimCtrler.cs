namespace Vantor.Battle.Processing;

/// <summary>Ends the waiting times of battle actions, exactly like <see cref="ProcessingSys_Delay"/>, which battles use instead.</summary>
public sealed class ProcessingSys_AnimCtrler : ProcessingSys_Delay;
