namespace Vantor.Engine;

/// <summary>What skins need from the program that loads them, which is the game or the tool that previews skins.</summary>
public interface ISkinHost
{
    /// <summary>Whether samples are shown in place of the texts, pictures and list cells that the game's code provides.</summary>
    bool ShowsSampleContent { get; }

    /// <summary>Returns the text of a skin's file, with the file name for error messages; null if there is no such skin.</summary>
    (string File, string Xml)? Read(string skin);

    /// <summary>Returns a sample of a picture that the game's code will show; null if there is none with this name.</summary>
    Sprite? FindPicture(string name);

    /// <summary>Returns the component class with this name, or null if the program can't add it.</summary>
    Type? FindComponent(string name);

    /// <summary>Sets a label to the text with this id, in the player's language. Returns false to refuse the skin, because the text is missing.</summary>
    bool SetText(Label label, int id);

    /// <summary>Adds a control index to an object: the list of the named elements below it, in the order of the skin.</summary>
    void AddIndex(SceneObject owner, IReadOnlyList<SceneObject> controls);
}
