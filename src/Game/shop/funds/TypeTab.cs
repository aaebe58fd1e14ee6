namespace kwb.UI;

/// <summary>The tabs of the <see cref="GrowthFundsPanel"/>.</summary>
public enum TypeTab
{
    growFunds = 0,
    treasureFunds = 1,
    challengeFunds = 2,
    meteorFunds = 3,
}
