namespace Vantor.ABManager;

/// <summary>Reads and stores the loaded asset of an <see cref="AssetInfo"/> as an engine object. AssetInfo itself is built without the engine.</summary>
public static class AssetInfoExtension
{
    extension(AssetInfo info)
    {
        /// <summary>The loaded asset, or null. An asset that the engine has destroyed counts as not loaded.</summary>
        public EngineObject? AssetObject
        {
            get => info.Loaded as EngineObject;
            set => info.Loaded = value;
        }
    }
}
