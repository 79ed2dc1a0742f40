namespace Vantor.Sys;

/// <summary>The app configuration's section about asking players for their consent.</summary>
public sealed class Vantor_InformedConsent
{
    /// <summary>The mode for asking players to sign agreements: "asap" or "kindly". Both have the same effect.</summary>
    public string mode = "asap";
}
