using System.Text.Json;
using Vantor.Data.Serialize;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>Reads serialised objects from assets.</summary>
public static class ObjectAssets
{
    /// <summary>Returns the object that an asset contains; null if the asset is missing or contains something else.</summary>
    /// <param name="_">Not used. This is an extension method because the project of <see cref="SerializeTool"/> can't load assets.</param>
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
            Log.Error(info.AssetName + "失败" + error.Message); // "failed"
            return null;
        }
    }
}
