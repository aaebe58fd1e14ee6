namespace Duskmere.Engine;

/// <summary>What a language is written in. Cyrillic letters stand in the Latin faces.</summary>
public enum Script
{
    Latin,
    Korean,
    Japanese,
    Chinese,
    Thai,
}
