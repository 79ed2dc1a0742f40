using Vantor.ABManager;

namespace Vantor.Data.UI;

/// <summary>Table of the assets for effects in the user interface.</summary>
[Table("UIEffectRes.txt")]
public sealed class UIEffectRes
{
    /// <summary>Keyed by the id of the effect.</summary>
    public Dictionary<int, AssetInfo> UIEffectAssetList = [];
}
