namespace Vantor.UI.UIEffect;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class UIEffectPlayer
{
    /// <summary>Switches the animators of an effect to another state.</summary>
    /// <param name="EffectId">Id of the running effect, which <see cref="PlayUIEffect"/> has returned.</param>
    /// <param name="status">Index of the state in the <c>Params</c> of each step, from 0. Steps without such a state don't change.</param>
    public void PlayUIEffectStatus(int EffectId, int status)
    {
        if (WorkingDataList.TryGetValue(EffectId, out var playedEffect))
        {
            foreach (var effect in playedEffect.EffectObjectList.Values)
            {
                effect.Kind.Play(effect.Object, effect.Step, status);
            }
        }
    }
}
