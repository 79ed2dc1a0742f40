namespace Vantor.SDK;

/// <summary>A screen in which the player gets help from the publisher, made with a phone's own controls instead of the game's.</summary>
public interface IParleyHybridHelper
{
    void Hide();

    void Show();
}
