using System.Text.Json;
using Vantor.Data.Serialize;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>Objects that come as assets.</summary>
public static class ObjectAssets
{
    /// <summary>The object in an asset; null if there is none, or something else.</summary>
    public static T? DeserializeData<T>(this SerializeTool _, AssetInfo info) where T : class
    {
        if (AssetBundleLoader.GetInstance().SyncLoadAsset(info) is not TextAsset file)
        {
            return null;
        }
        try
        {
            return ObjectFormat.Read<T>(file.Bytes);
        }
        catch (JsonException error)
        {
            Log.Error(info.AssetName + "失败" + error.Message);
            return null;
        }
    }
}
