using Vantor.UI.UIEffect;

namespace Vantor.UI.Base;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class UIBase_Panel
{
    /// <param name="EffectId">The id that <see cref="PlayUIEffect"/> has returned.</param>
    public void StopUIEffect(int EffectId)
    {
        UIEffectPlayer.GetInstance().Stop(EffectId);
        UIEffectIdList.Remove(EffectId);
    }
}
