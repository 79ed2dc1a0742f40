namespace Vantor.Sys;

/// <summary>The app configuration's section about asking players for their consent.</summary>
public sealed class Vantor_InformedConsent
{
    /// <summary>
    /// The mode for asking players to sign agreements: "asap" or "kindly". Both work alike, but the account SDK ignores requests with the
    /// other mode.
    /// </summary>
    public string mode = "asap";
}
