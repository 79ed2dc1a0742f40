namespace Vantor.Sys;

/// <summary>The app configuration's section about asking players for their consent.</summary>
public sealed class Vantor_InformedConsent
{
    /// <summary>
    /// "asap" or "kindly". The game passes this word on when it asks the account SDK for agreements to sign; the SDK ignores requests with another word.
    /// </summary>
    public string mode = "asap";
}
