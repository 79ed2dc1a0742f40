namespace Vantor.Sys;

/// <summary>The app configuration's section about adverts.</summary>
public sealed class Vantor_Ad
{
    /// <summary>"0" if adverts can't be watched for a reward.</summary>
    public string isOpen = "";
}
