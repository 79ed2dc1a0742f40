using Vantor.ABManager;

namespace Vantor.Data.UI;

/// <summary>The assets of interface effects.</summary>
[Table("UIEffectRes.txt")]
public sealed class UIEffectRes
{
    public Dictionary<int, AssetInfo> UIEffectAssetList = [];
}
