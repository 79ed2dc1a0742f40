using Vantor.ABManager;

namespace Vantor.Data.UI;

/// <summary>Table of the assets for effects in the user interface.</summary>
[Table("UIEffectRes.txt")]
public sealed class UIEffectRes
{
    public Dictionary<int, AssetInfo> UIEffectAssetList = [];
}
