using System.Runtime.CompilerServices;

namespace Vantor.Tests;

/// <summary>Sets the language of the tests to English, because many of them read the game's texts.</summary>
internal static class EnglishTexts
{
    [ModuleInitializer]
    internal static void Choose() => Environment.SetEnvironmentVariable("LC_ALL", "en_US.UTF-8");
}
