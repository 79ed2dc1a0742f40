namespace Vantor.UI.UIEffect;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class UIEffectPlayer
{
    /// <summary>Switches all objects of an effect to another state. States are numbered from 0, in the order of the table.</summary>
    /// <param name="EffectId">The running id, which <see cref="PlayUIEffect"/> has returned.</param>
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
