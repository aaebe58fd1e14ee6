namespace kwb;

/// <summary>The languages. A member's name is what the preferences store.</summary>
public enum LanguageType
{
    Vietnamese,
    English,
    Deutsch,
    Korean,
    Japanese,
    Chinese_Simplified,
    Chinese_Traditional,
    Russian,
    Spanish,
    French,
    Portuguese,
    Indonesian,
    Thailand,
    Romanian,
    Italian,
    Dutch,
    Serbo_Croatian,
    Turkish,
}
