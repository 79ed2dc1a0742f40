namespace Vantor.Sys;

/// <summary>When players are asked for their consent.</summary>
public sealed class Vantor_InformedConsent
{
    /// <summary>"ASAP" (in upper or lower case) to ask at once; any other value to ask in a gentler way.</summary>
    public string mode = "asap";
}
