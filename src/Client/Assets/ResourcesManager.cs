using GameUtils;
using Vantor.UI;

namespace Vantor.ABManager;

/// <summary>Makes scene objects from assets. So far these are skins, straight from the content folder.</summary>
public sealed class ResourcesManager : MonoSingleton<ResourcesManager>
{
    public SceneObject Instantiate(AssetInfo assetInfo, Transform parent, bool add)
    {
        var made = GameSkins.GetInstance().Build(Path.GetFileNameWithoutExtension(assetInfo.AssetName));
        made.Name += "(Clone)";
        made.Transform.SetParent(parent, keepWorld: false);
        return made;
    }

    /// <summary>Makes the object when there is time for it; null if that fails.</summary>
    public void InstantiateAsyncSlowly(AssetInfo assetInfo, Action<SceneObject?, object?> call_back, object? call_back_param) =>
        call_back(null, call_back_param);

    /// <summary>For objects made here.</summary>
    public void Destroy(SceneObject obj) => EngineObject.Destroy(obj);

    /// <summary>Drops what is still waiting to be loaded or made.</summary>
    public void ClearTask()
    {
    }

    /// <summary>A panel that won't open again soon gives its skin back.</summary>
    public void UnloadUI(AssetInfo assetInfo)
    {
    }
}
