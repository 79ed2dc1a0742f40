namespace Vantor.Sys;

public sealed class Vantor_Ad
{
    /// <summary>"0" if there are no adverts to be watched.</summary>
    public string isOpen = "";
}
