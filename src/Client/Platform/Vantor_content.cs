namespace Vantor.Sys;

/// <summary>The notices' texts.</summary>
public sealed class Vantor_content
{
    /// <summary>{0} is the start, {1} the end, {2} the gift for the wait.</summary>
    public string maintain = "";

    public string update = "";

    /// <summary>{3} is the version needed.</summary>
    public string forceUpdate = "";

    public string login = "";
}
