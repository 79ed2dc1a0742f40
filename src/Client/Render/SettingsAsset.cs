using System.Text.Json;

namespace Vantor.Render;

/// <summary>Loads settings from an asset, which contains the fields of one object as JSON.</summary>
internal static class SettingsAsset
{
    private static readonly JsonSerializerOptions _options = new() { IncludeFields = true, AllowTrailingCommas = true, ReadCommentHandling = JsonCommentHandling.Skip };

    /// <summary>Returns the settings; null if the asset is missing or damaged.</summary>
    public static T? Load<T>(AssetInfo asset) where T : class
    {
        if (AssetBundleLoader.GetInstance().SyncLoadAsset(asset) is not TextAsset text)
        {
            return null;
        }
        try
        {
            return JsonSerializer.Deserialize<T>(text.Text, _options);
        }
        catch (JsonException error)
        {
            Log.Error(error, $"The settings in {asset.path} aren't valid JSON");
            return null;
        }
    }
}
