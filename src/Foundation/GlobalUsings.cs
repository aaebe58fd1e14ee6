global using System.Numerics;
global using Duskmere.Engine;
global using kwb;
global using kwb.Data;
global using kwb.Tutorials;
global using kwb.UI;
global using kwb.Utilities;
global using NotificationHandler = System.Action<object?, object?>;
global using TaskStatus = kwb.Data.TaskStatus;
