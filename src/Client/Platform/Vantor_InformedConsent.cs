namespace Vantor.Sys;

/// <summary>The app configuration's section about asking players for their consent.</summary>
public sealed class Vantor_InformedConsent
{
    /// <summary>
    /// The mode in which players are asked: "asap", or any other value for "kindly". Players see no difference, but are only asked if the account SDK's
    /// settings contain the same mode.
    /// </summary>
    public string mode = "asap";
}
