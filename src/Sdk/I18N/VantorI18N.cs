namespace Vantor.SDK;

/// <summary>The texts of the SDK's own screens, in the language of the game.</summary>
public sealed class VantorI18N : AbstractBaseModule
{
    private static VantorI18NHelper Helper => Shared.Of<VantorI18NHelper>();

    /// <summary>Returns a text; empty if it is missing.</summary>
    public string GetString(string key) => Helper.GetString(Configuration.GameId, key);

    public override void Destroy() => Helper.ClearCache();
}
