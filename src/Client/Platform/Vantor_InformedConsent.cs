namespace Vantor.Sys;

/// <summary>When players are asked for their consent.</summary>
public sealed class Vantor_InformedConsent
{
    /// <summary>"ASAP" (in upper or lower case) to ask at once. Any other value is for asking later, in a less urgent way.</summary>
    public string mode = "asap";
}
