namespace Vantor.Sys;

/// <summary>The app configuration's section about asking players for their consent.</summary>
public sealed class Vantor_InformedConsent
{
    /// <summary>
    /// The mode for asking players to sign agreements: "asap" or "kindly". The account SDK ignores requests that don't name this mode.
    /// The modes differ in nothing else.
    /// </summary>
    public string mode = "asap";
}
