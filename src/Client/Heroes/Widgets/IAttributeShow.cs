namespace Vantor.UI.Compents.Hero;

/// <summary>A picture for one property of a hero, such as a skill or a race, which is set by its id.</summary>
public partial interface IAttributeShow
{
    void Show(int id);

    void SetSelected(bool selected);
}
