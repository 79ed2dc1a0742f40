namespace Vantor.Sys;

/// <summary>The app configuration's section about asking players for their consent.</summary>
public sealed class Vantor_InformedConsent
{
    /// <summary>"ASAP" (in upper or lower case); any other value means "kindly". Players are only asked if the account SDK's settings have the same mode.</summary>
    public string mode = "asap";
}
