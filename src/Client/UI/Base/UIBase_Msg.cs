namespace Vantor.UI.Base;

/// <summary>A message above all other screens. The back key doesn't close it.</summary>
public abstract class UIBase_Msg : UIBase
{
    /// <summary>Off lets touches through the whole message.</summary>
    public bool BloackRay { get; set; } = true;

    public sealed override bool LetsTouchesPass => !BloackRay;

    public sealed override UILayer GetLayer() => UILayer.Msg;
}
