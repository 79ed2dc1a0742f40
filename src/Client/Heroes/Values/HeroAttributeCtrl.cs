using Vantor.UI.UIEffect;

namespace Vantor.UI.Hero;

/// <summary>A row that shows one of a hero's values. Its controls are optional.</summary>
public sealed class HeroAttributeCtrl : SkinPart
{
    private bool _hasChanged;

    /// <summary>Id of the effect that was played last; -1 for none.</summary>
    private int _effectId = -1;

    /// <param name="other">Another state of the hero to compare with, usually an earlier one; null for none.</param>
    /// <param name="hidesUnchanged">Whether to hide the row if the value is the same in both states.</param>
    internal void Show(HeroAttributeData kind, HeroAttribute hero, HeroAttribute? other, bool hidesUnchanged)
    {
        UIEffectPlayer.GetInstance().Stop(_effectId); // the effect belongs to the value that the row has shown until now
        var value = kind.FormatValue(hero);
        var previousText = Find<Label>("Text_Value") is var label && label != null ? label.Text : "";
        var gain = other == null ? "" : kind.GetAddString(hero, other);
        if (Find<Image>("Image_Name") is var icon && icon != null)
        {
            icon.Sprite = UIResourcesMgr.GetInstance().GetHeroAttributeIcon(kind.Number);
        }
        Write("Text_Name", Text(kind.FieldNameId));
        var otherValue = other == null ? "" : kind.FormatValue(other);
        // The old value is what the row has shown until now.
        Write("Text_Value_Old", previousText != "" ? previousText : otherValue);
        Write("Text_Value", value);
        Write("Text_AddValue", gain);
        Write("Text_NextAddValue", other == null ? "" : kind.GetAddString(other, hero)); // for skins that compare with a later state
        if (Controls.GetObject("Text_AddValue") is var gainLabel && gainLabel != null)
        {
            gainLabel.SetActive(other != null);
        }
        Owner.SetActive(other == null || gain != "" || !hidesUnchanged);
        _hasChanged = previousText != "" && previousText != value;
    }

    /// <summary>Plays the row's effect if the last call of <see cref="Show"/> has changed the value in the row.</summary>
    internal void PlayUIEffect()
    {
        if (_hasChanged && Owner.TryGetComponent<UIEffectCtrl>(out var effect))
        {
            _effectId = UIEffectPlayer.GetInstance().PlayUIEffect(Owner, effect.UIEffectId);
        }
    }

    private T? Find<T>(string name) where T : Component => Controls.GetObjectComponent<T>(name);

    private void Write(string name, string text)
    {
        if (Find<Label>(name) is var label && label != null)
        {
            label.Text = text;
        }
    }
}
