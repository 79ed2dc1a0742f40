using Vantor.Controller.Sound;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Compents.Hero;

/// <summary>A small picture for one property of a hero or building, such as the race or a skill.</summary>
public abstract partial class HeroAttributeCtrl_Base : Component, IAttributeShow
{
    private SceneObject? Image_Selected;

    /// <summary>Raised when the picture is clicked; the second argument is the id that it shows.</summary>
    public event Action<HeroAttributeCtrl_Base, int>? ItemClickEvent;

    /// <summary>Id of what the picture shows, such as a skill, a race or a hero.</summary>
    public int _Id { get; protected set; }

    protected Image? _Image { get; private set; }

    protected ControlIndex? Controls { get; private set; }

    /// <summary>Shows the picture for an id. Does nothing for a <see cref="HeroSmallCtrl"/>, which has the method ShowHero instead.</summary>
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

    protected override void Created()
    {
        Controls = GetComponent<ControlIndex>();
        if (Controls != null)
        {
            _Image = Controls.GetObjectComponent<Image>("Image");
            Image_Selected = Controls.GetObject("Image_Selected");
        }
        else if (Transform.Find("Image") is var image && image != null)
        {
            _Image = image.Owner.GetComponent<Image>();
        }
        SetSelected(false);
        if (Owner.TryGetComponent<Button>(out var button))
        {
            ButtonCtrl.AddClickEffects(button, ButtonSoundType.Nomal, ButtonAnimatonType.NORMAL);
            button.Clicked.Add(() => ItemClickEvent?.Invoke(this, _Id));
        }
    }

    /// <summary>Shows a picture, or none if <paramref name="picture"/> is null.</summary>
    protected void ShowImage(Sprite? picture)
    {
        if (_Image != null)
        {
            _Image.Sprite = picture;
            _Image.Owner.SetActive(picture != null);
        }
    }
}
