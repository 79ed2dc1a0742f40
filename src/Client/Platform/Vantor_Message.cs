namespace Vantor.Sys;

/// <summary>The app configuration's section with the texts of notices about maintenance, updates and news.</summary>
public sealed class Vantor_Message
{
    public Vantor_content content = new();
}
