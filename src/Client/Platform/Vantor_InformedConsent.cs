namespace Vantor.Sys;

/// <summary>The app configuration's section about asking players for their consent.</summary>
public sealed class Vantor_InformedConsent
{
    /// <summary>
    /// The mode in which the game asks for consent: "asap" or "kindly". The account SDK reads it, too, and does nothing if it is called with the
    /// other mode. Otherwise, both modes are the same.
    /// </summary>
    public string mode = "asap";
}
