namespace Vantor.ABManager;

/// <summary>Adds the loaded asset to an <see cref="AssetInfo"/>, which itself only says where the asset is.</summary>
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
