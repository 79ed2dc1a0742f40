namespace Vantor.Engine;

/// <summary>What skins need from whoever loads them: the game, or the tool that draws them while they are made.</summary>
public interface ISkinHost
{
    /// <summary>Samples are shown: texts, pictures and list cells that the game's code brings later.</summary>
    bool ShowsSamples { get; }

    /// <summary>The text of a skin's file with the name that messages give it, or null when there is none of this name.</summary>
    (string File, string Xml)? Read(string skin);

    /// <summary>A sample of a picture that code will show; null when there is none of this name.</summary>
    Sprite? FindPicture(string name);

    /// <summary>A component by the name of its class, or null.</summary>
    Type? FindComponent(string name);

    /// <summary>Gives a label the text of this number in the player's language. False when the skin may not go out without it.</summary>
    bool SetText(Label label, int id);

    /// <summary>Told once for each object that has an index of its own, with its named controls in order.</summary>
    void AddIndex(SceneObject owner, IReadOnlyList<SceneObject> controls);
}
