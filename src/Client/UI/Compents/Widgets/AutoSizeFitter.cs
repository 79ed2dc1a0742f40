namespace Vantor.UI.Compents;

/// <summary>Arranges its object as soon as that is first shown, for code that reads sizes in the same frame. Then it goes.</summary>
public sealed class AutoSizeFitter : Component
{
    protected override void Activated()
    {
        UITools.GetInstance().RefreshContentSizeFitter2(Owner);
        Destroy(this);
    }
}
