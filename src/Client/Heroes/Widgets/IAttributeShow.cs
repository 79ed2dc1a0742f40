namespace Vantor.UI.Compents.Hero;

/// <summary>A picture of one thing about a hero, which it is told by its id: a skill, a race.</summary>
public interface IAttributeShow
{
    void Show(int id);

    void SetSelected(bool selected);

    bool IsSelected();
}
