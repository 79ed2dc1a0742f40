namespace Vantor.Sys;

/// <summary>The app configuration's section about asking players for their consent.</summary>
public sealed class Vantor_InformedConsent
{
    /// <summary>
    /// How players are asked: "asap" for at once, "kindly" for a gentler way. They are only asked if the account SDK's settings contain the same word.
    /// </summary>
    public string mode = "asap";
}
