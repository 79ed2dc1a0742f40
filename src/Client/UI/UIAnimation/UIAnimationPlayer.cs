using Vantor.Data.UI;
using Vantor.Sys;

namespace Vantor.UI.UIAnimation;

/// <summary>Plays the interface's animations by number. So far none.</summary>
public sealed class UIAnimationPlayer : Sys_Singleton<UIAnimationPlayer>
{
    private UIAnimationInfoALL? _table;

    public void SetUIAnimationDataALL(UIAnimationInfoALL table) => _table = table;
}
