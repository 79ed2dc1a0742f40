namespace Vantor.Sys;

/// <summary>The app configuration's section about asking players for their consent.</summary>
public sealed class Vantor_InformedConsent
{
    /// <summary>
    /// The name of the mode in which the game asks for consent: "asap" or "kindly". Both do the same, but the account SDK ignores requests in another mode
    /// than its own.
    /// </summary>
    public string mode = "asap";
}
