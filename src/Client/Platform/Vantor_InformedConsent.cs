namespace Vantor.Sys;

/// <summary>The app configuration's section about asking players for their consent.</summary>
public sealed class Vantor_InformedConsent
{
    /// <summary>
    /// The mode for asking players to sign agreements: "asap" or "kindly". The account SDK does nothing if it is called with the other mode. The two
    /// modes don't differ in anything else.
    /// </summary>
    public string mode = "asap";
}
