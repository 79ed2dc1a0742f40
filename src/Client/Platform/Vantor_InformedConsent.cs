namespace Vantor.Sys;

/// <summary>The app configuration's section about asking players for their consent.</summary>
public sealed class Vantor_InformedConsent
{
    /// <summary>
    /// The mode in which the game asks for consent: "asap" or "kindly". Both ask in the same way, but nothing is asked if the account SDK's settings have
    /// the other mode.
    /// </summary>
    public string mode = "asap";
}
