using Vantor.Controller.Sound;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Compents.Hero;

/// <summary>A small picture that tells one thing about a hero or a building, and can be pressed.</summary>
public abstract class HeroAttributeCtrl_Base : Component, IAttributeShow
{
    private SceneObject? Image_Selected;

    /// <summary>With the id that is shown.</summary>
    public event Action<HeroAttributeCtrl_Base, int>? ItemClickEvent;

    public int _Id { get; protected set; }

    protected Image? _Image { get; private set; }

    protected ControlIndex? Controls { get; private set; }

    public virtual void Show(int id)
    {
    }

    public void SetSelected(bool selected)
    {
        if (Image_Selected != null)
        {
            Image_Selected.SetActive(selected);
        }
    }

    public bool IsSelected() => Image_Selected != null && Image_Selected.ActiveSelf;

    protected override void Created()
    {
        Controls = GetComponent<ControlIndex>();
        var image = Transform.Find("Image");
        _Image = Controls != null ? Controls.GetObjectComponent<Image>("Image") : image == null ? null : image.Owner.GetComponent<Image>();
        Image_Selected = Controls == null ? null : Controls.GetObject("Image_Selected");
        SetSelected(false);
        if (Owner.TryGetComponent<Button>(out var button))
        {
            ButtonCtrl.Equip(button, ButtonSoundType.Nomal, ButtonAnimatonType.NORMAL);
            button.Clicked.Add(() => ItemClickEvent?.Invoke(this, _Id));
        }
    }

    /// <summary>Without a picture there is nothing to see.</summary>
    protected void ShowImage(Sprite? picture)
    {
        if (_Image != null)
        {
            _Image.Sprite = picture;
            _Image.Owner.SetActive(picture != null);
        }
    }
}
