namespace Vantor.Sys;

/// <summary>When players are asked for their consent.</summary>
public sealed class Vantor_InformedConsent
{
    /// <summary>"ASAP", in any letters, is at once; everything else is a gentler way.</summary>
    public string mode = "asap";
}
