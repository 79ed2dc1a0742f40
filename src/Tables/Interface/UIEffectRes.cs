using Vantor.ABManager;

namespace Vantor.Data.UI;

/// <summary>Table of the assets for effects in the user interface.</summary>
[Table("UIEffectRes.txt")]
public sealed class UIEffectRes
{
    /// <summary>Keyed by asset id, to which <see cref="UIEffectInfo.EffectId"/> refers.</summary>
    public Dictionary<int, AssetInfo> UIEffectAssetList = [];
}
