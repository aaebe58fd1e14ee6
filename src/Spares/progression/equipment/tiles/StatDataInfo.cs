/*
 * Fills a row with an attribute's icon, name and value. SetData decides by the form of the value
 * whether it is shown as it stands, as figures with a translated unit, or as a translated word.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace kwb.UI;

/// <summary>One attribute of an item, whose value is a number, a time or a word.</summary>
public sealed class StatDataInfo : Component
{
    public Image statIcon = null!;
    public Label statName = null!,
        statValue = null!;

    /// <summary>
    /// Keeps only the figures, without signs: "1.5 - 2 sec" gives "1.5,2", and null gives an empty
    /// string.
    /// </summary>
    public static string ExtractNumbers(string? input) =>
        string.Join(',', Regex.Matches(input ?? "", @"\d+([.,]\d+)?").Select(match => match.Value));

    public static bool CheckForSec(string? input) => input?.Contains("_sec") == true;

    public void SetData(AttributeStatData attribute)
    {
        statIcon.Sprite = LoadResourcesController.Instance.LoadIconAttribute(attribute);
        LOCHelper.SetLOCTextAndFontByKey(statName, attribute.type.ToString());

        var value = attribute.value ?? "";
        var key = value.Replace(' ', '_');
        // "12.5" is shown unchanged. "10 sec" fails to parse, has the key "10_sec", and becomes
        // "10" plus the unit. "Very Fast" is looked up as "Very_Fast", and so is "0", which is not
        // above zero.
        LOCHelper.SetTextAndLOCFont(
            statValue,
            float.TryParse(value, CultureInfo.InvariantCulture, out var number) && number > 0 ? value
                : CheckForSec(key) ? ExtractNumbers(value) + LOCHelper.GetLOCText("_SEC")
                : LOCHelper.GetLOCText(key)
        );
    }

    public static Node Build() =>
        Ui.Piece<StatDataInfo>(row =>
            Ui.Row(
                Ui.Icon(out row.statIcon, size: 56),
                Ui.Small(out row.statName).Left(),
                Ui.Heading(out row.statValue)
            )
        );
}
