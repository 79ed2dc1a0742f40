namespace Vantor.Sys;

/// <summary>The app configuration's section about asking players for their consent.</summary>
public sealed class Vantor_InformedConsent
{
    /// <summary>
    /// "asap" or "kindly". Players notice no difference, but the game must name this word when it asks the account SDK for agreements to sign. The SDK
    /// ignores requests with the other word.
    /// </summary>
    public string mode = "asap";
}
