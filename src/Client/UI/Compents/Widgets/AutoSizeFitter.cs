namespace Vantor.UI.Compents;

/// <summary>Updates the layout of a hidden object when it is next shown, for code that reads sizes in the same frame. Then removes itself.</summary>
public sealed class AutoSizeFitter : Component
{
    protected override void Activated()
    {
        UITools.GetInstance().RefreshContentSizeFitter2(Owner);
        Destroy(this);
    }
}
