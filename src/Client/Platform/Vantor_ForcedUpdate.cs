namespace Vantor.Sys;

public sealed class Vantor_ForcedUpdate
{
    /// <summary>Who has an older app can't play.</summary>
    public string packageVersion = "";
}
