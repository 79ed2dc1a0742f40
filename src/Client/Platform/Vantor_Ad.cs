namespace Vantor.Sys;

public sealed class Vantor_Ad
{
    /// <summary>"0" if adverts can't be watched for a reward.</summary>
    public string isOpen = "";
}
