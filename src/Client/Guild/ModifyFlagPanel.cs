namespace Vantor.UI.Guild;

/// <summary>The banners that a guild can have, beside each other. One is chosen.</summary>
public sealed class ModifyFlagPanel : Component
{
    private readonly List<FlagItem> _flags = [];

    /// <summary>The player has chosen another banner; it counts from 0.</summary>
    public event Action<int>? OnSaveButtonClickEvent;

    public void InitCurFlag(int index)
    {
        foreach (var flag in _flags)
        {
            flag.SetSelected(flag.GetItemId() == index);
        }
    }

    protected override void Created()
    {
        while (Transform.Find($"Btn_Flag{_flags.Count + 1}") is var place && place != null)
        {
            var flag = place.Owner.AddComponent<FlagItem>();
            flag.InitFlagItem(_flags.Count);
            flag.OnFlagItemClickEvent += Choose;
            _flags.Add(flag);
        }
    }

    private void Choose(int index)
    {
        InitCurFlag(index);
        OnSaveButtonClickEvent?.Invoke(index);
    }
}
